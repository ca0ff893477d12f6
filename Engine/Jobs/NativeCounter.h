#pragma once

#include <atomic>
#include <memory>

namespace Nimb::Engine {

// A number that jobs on several threads add to. Copies refer to the same number.
class NativeCounter {
public:
    explicit NativeCounter(int value = 0) : _value(std::make_shared<std::atomic<int>>(value)) {}

    int Value() const { return *_value; }
    void Set(int value) const { *_value = value; }
    // The number as it was before.
    int Add(int amount) const { return _value->fetch_add(amount); }
    int Increment() const { return Add(1); }

private:
    std::shared_ptr<std::atomic<int>> _value;
};

}
