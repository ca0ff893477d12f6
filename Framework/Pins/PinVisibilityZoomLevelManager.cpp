/*
 * Sorts the camera's distance into levels and holds on to the current one near its borders. Two
 * thresholds enclose the level; passing one moves it by a single step, after which both are built
 * anew around the new level.
 */
#include "Framework/Pins/PinVisibilityZoomLevelManager.h"

#include <algorithm>
#include <limits>

namespace Nimb::Framework {

namespace {

constexpr float Infinity = std::numeric_limits<float>::infinity();

int LevelAt(const std::vector<int>& ends, float distance) {
    const auto isBeyond = [distance](int end) { return static_cast<float>(end) > distance; };
    // The index of the first end above the distance. With ends at 100, 200 and 400, distance 150
    // gives 1 and 1000 gives 3, one past the last end.
    return static_cast<int>(std::ranges::find_if(ends, isBeyond) - ends.begin());
}

}

bool AsymmetricThreshold::Update(float value) {
    const bool changes = _state == State::A ? value > _thresholdAToB : value < _thresholdBToA;
    if (changes) _state = _state == State::A ? State::B : State::A;
    return changes;
}

PinVisibilityZoomLevelManager::PinVisibilityZoomLevelManager(const PinVisibilityConfigTable& config,
                                                             float cameraDistance)
    : _config(config),
      _currentZoomLevel(LevelAt(config.ZoomLevelDistance, cameraDistance)),
      _thresholdLower(Lower()),
      _thresholdUpper(Upper()) {}

AsymmetricThreshold PinVisibilityZoomLevelManager::Lower() const {
    // Nothing lies below the lowest level, and no distance is less than minus infinity.
    if (_currentZoomLevel == 0) return {-Infinity, 0, AsymmetricThreshold::State::B};
    const int end = _config.ZoomLevelDistance[static_cast<std::size_t>(_currentZoomLevel - 1)];
    // At level 1, with an end of 100 and a resistance of 10, this gives way only below 90.
    return {static_cast<float>(end), _config.Resistance, AsymmetricThreshold::State::B};
}

AsymmetricThreshold PinVisibilityZoomLevelManager::Upper() const {
    const auto level = static_cast<std::size_t>(_currentZoomLevel);
    if (level == _config.ZoomLevelDistance.size()) return {Infinity, 0, AsymmetricThreshold::State::A};
    return {static_cast<float>(_config.ZoomLevelDistance[level]), _config.Resistance, AsymmetricThreshold::State::A};
}

bool PinVisibilityZoomLevelManager::Update(float cameraDistance) {
    // A jump from 150 to 1000 therefore takes one call for each level crossed.
    const int step = _thresholdLower.Update(cameraDistance) ? -1 : _thresholdUpper.Update(cameraDistance) ? 1 : 0;
    if (step == 0) return false;
    _currentZoomLevel += step;
    _thresholdLower = Lower();
    _thresholdUpper = Upper();
    return true;
}

}
