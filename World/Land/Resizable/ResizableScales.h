#pragma once

#include <optional>
#include <vector>

#include "Engine/Physics/Fwd.h"
#include "World/Land/Resizable/ResizableObject.h"

// These grow with the footprint.
namespace Nimb::Game {

class ResizableScalingObject : public Component, public IResizableObject {
public:
    // Leaves the height alone.
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableScalingObject>& record);

private:
    float _scaleMultiplier = 1;
};

class ResizableStretchedObject : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableStretchedObject>& record);

private:
    // Parts that keep their size while the rest is stretched.
    std::vector<Handle<Transform>> _preserveScale;
    StretchYMethod _stretchYMethod = StretchYMethod::Always1;
    // How large those parts are here. Read back from their scales, it would be lost with the first footprint of size 0.
    std::vector<Vector3> _preservedSizes;
};

class ResizableStretchedBoxCollider : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableStretchedBoxCollider>& record);

private:
    Vector3 _sizeDelta;
    StretchYMethod _stretchYMethod = StretchYMethod::Always1;
    // For one chunk, as the collider was made. Later sizes must not build on each other.
    std::optional<Vector3> _authoredSize;
};

// Lets particles appear all over the footprint.
class ResizableBoxShapedParticle : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableBoxShapedParticle>& record);

private:
    // What stays free in all, in metres.
    float _delta = 0;
};

// Lets each particle cover the footprint.
class ResizableStartSize3DParticle : public Component, public IResizableObject {
public:
    void Resize(const UChunk2& size) override;

    static void Describe(ComponentRecord<ResizableStartSize3DParticle>& record);

private:
    float _sizeByChunk = 0;
};

}
