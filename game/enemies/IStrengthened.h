// An enemy that gets stronger as the campaign goes on. Its fight or its wave calls Strengthen once.
#pragma once

class IStrengthened {
public:
    virtual ~IStrengthened() = default;
    virtual void Strengthen(float health, float damage) = 0;  // factors on its template's values
};
