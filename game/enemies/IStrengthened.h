// An enemy who grows with the campaign. Whoever begins a fight tells him once by how much.
#pragma once

class IStrengthened {
public:
    virtual ~IStrengthened() = default;
    virtual void Strengthen(float health, float damage) = 0;  // times what its template says
};
