// Loads an asset in the background: its models and pictures are read while the game runs.
//
//     auto load = std::make_shared<AssetLoad>("shop/dialog.prefab");
//     while (!load->IsDone()) co_await NextFrame{};
//     Content::Find<Prefab>("shop/dialog")->Instantiate();   // nothing is left to wait for
#pragma once
#include "engine/content/text/FileReading.h"
#include "engine/core/time/Time.h"

namespace eng {

class AssetLoad {
public:
    explicit AssetLoad(std::string file) : _reading(FileReading::Begin(std::move(file))) {}
    // Never true in the frame in which the load began. Also true when there is no such file.
    bool IsDone() const { return Time::Frame != _begin && _reading->IsDone(); }

private:
    std::shared_ptr<FileReading> _reading;
    uint64_t _begin = Time::Frame;
};

}  // namespace eng
