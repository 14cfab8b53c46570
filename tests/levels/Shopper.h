// Spends a person's money on what helps him most for its price: his main gun and his clothes.
#pragma once

class Shopper {
public:
    explicit Shopper(int part = 100) : _part(part) {}

    void Visit();  // the awards that wait for him first, then the shops

private:
    int CanSpend() const;

    int _part;  // percent of all that he ever earned; the rest he keeps. 0: he never goes there
    int _spent = 0;
};
