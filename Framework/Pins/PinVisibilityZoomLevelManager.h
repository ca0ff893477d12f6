#pragma once

#include "Framework/Pins/PinVisibilityConfigTable.h"

namespace Nimb::Framework {

// Two states with a threshold between them, which has to be passed by the resistance.
class AsymmetricThreshold {
public:
    enum class State { A, B };

    AsymmetricThreshold(float threshold, float resistance, State state)
        : _thresholdAToB(threshold + resistance), _thresholdBToA(threshold - resistance), _state(state) {}

    // Whether the state has changed.
    bool Update(float value);
    State Get() const { return _state; }

private:
    float _thresholdAToB;
    float _thresholdBToA;
    State _state;
};

// Tells how far away the camera is in steps. Near a border between two it stays with the one that it had.
class PinVisibilityZoomLevelManager {
public:
    PinVisibilityZoomLevelManager(const PinVisibilityConfigTable& config, float cameraDistance);

    int CurrentZoomLevel() const { return _currentZoomLevel; }
    // Moves by one level at most, and tells whether it has.
    bool Update(float cameraDistance);

private:
    AsymmetricThreshold Lower() const;
    AsymmetricThreshold Upper() const;

    const PinVisibilityConfigTable& _config;
    int _currentZoomLevel;
    AsymmetricThreshold _thresholdLower;
    AsymmetricThreshold _thresholdUpper;
};

}
