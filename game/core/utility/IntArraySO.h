// Numbers that several components share.
#pragma once

class IntArraySO : public Asset {
    ASSET(IntArraySO, Asset)
public:
    std::vector<int> Items;
};
