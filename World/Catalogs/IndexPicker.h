#pragma once

#include "Engine/Jobs/NativeArray.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

using Engine::NativeArray;

// Picks an index as often as its weight says. Jobs may use it.
class IndexPicker {
public:
    float WeightSum = 0;
    // To be filled by the owner.
    NativeArray<float> Weights;

    IndexPicker() = default;
    IndexPicker(int count, Allocator allocator) : Weights(count, allocator, NativeArrayOptions::UninitializedMemory) {}

    // From 0 to 1. Throws an ArgumentOutOfRangeException for more.
    int Pick(float random) const { return Pick(WeightSum, Weights, random); }
    static int Pick(float weightSum, const NativeArray<float>& weights, float random);
    void Dispose() { Weights.Dispose(); }
};

}
