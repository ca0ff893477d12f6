#pragma once

#include <memory>
#include <utility>

#include "Base/Geometry/CameraPass.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

class ElbowTiltClampPass : public ICameraPass2 {
public:
    ElbowTiltClampPass(float min, float max) : _min(min), _max(max) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    float _min;
    float _max;
};

// Between -180 and 180 degrees.
class RootSpinClampPass : public ICameraPass2 {
public:
    RootSpinClampPass(float min, float max) : _min(min), _max(max) {}
    void Apply(CameraState& state, float deltaTime) override;

private:
    float _min;
    float _max;
};

// Keeps the planes in an order that can be drawn. Those who look down at the horizon see less far.
class ClipPlanesClampPass : public ICameraPass2 {
public:
    ClipPlanesClampPass(float min, float maxBase, float maxByTiltFactor)
        : _min(min), _maxBase(maxBase), _maxByTiltFactor(maxByTiltFactor) {}
    static const std::shared_ptr<ClipPlanesClampPass> Default;
    void Apply(CameraState& state, float deltaTime) override;

private:
    float _min;
    float _maxBase;
    float _maxByTiltFactor;
};

// As close around what lies between two heights as the view allows.
class ClipPlanesHeightConstraintPass : public ICameraPass2 {
public:
    ClipPlanesHeightConstraintPass(float min, float max) : _min(min), _max(max) {}
    static const std::shared_ptr<ClipPlanesHeightConstraintPass> Default;
    void Apply(CameraState& state, float deltaTime) override;

    // How deep in the view an edge of it meets the two heights.
    static std::pair<float, float> GetEquatorDistance(float y, Vector3 side, Vector3 forward, float equatorY1,
                                                      float equatorY2);

private:
    float _min;
    float _max;
};

// Widens the view on narrow screens.
class LetterBoxFOVPass : public ICameraPass2 {
public:
    static const std::shared_ptr<LetterBoxFOVPass> Default;
    void Apply(CameraState& state, float deltaTime) override;
};

}
