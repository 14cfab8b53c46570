// Spends a person's money on what helps him most for its price: his main gun and his clothes.
#pragma once

class Shopper {
public:
    explicit Shopper(int part = 100) : _part(part) {}

    void Visit();  // claims the awards that wait for him, then goes to the shops

private:
    int CanSpend() const;

    int _part;  // percent of all his earnings that he may spend; with 0 he never shops
    int _spent = 0;
};
