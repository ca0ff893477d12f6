#pragma once

#include <optional>

#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/DrawList.h"
#include "Engine/Rendering/Frustum.h"

namespace Nimb::Engine {

// The sun and its shadows, as one picture of a camera needs them.
class SunShadows {
public:
    explicit SunShadows(const Camera& camera);

    // Whether an object there could throw a shadow that the camera sees.
    bool MayComeFrom(const Bounds& bounds) const;
    // The map becomes finer the less space these take.
    void Include(const Bounds& caster);
    void IncludeEverything() { _castsEverywhere = true; }
    // Tells the shaders about the sun, and draws the map of what stands in its light. Changes target and view.
    void Prepare(const DrawList& casters) const;

private:
    View SunView() const;
    Bounds WithShadow(const Bounds& caster) const;

    const Light* _sun;
    bool _hasShadows;
    // The part of the view that has shadows, and a sphere around it.
    std::optional<Frustum> _view;
    Vector3 _viewCenter;
    float _viewRadius = 0;
    std::optional<Bounds> _casters;
    bool _castsEverywhere = false;
};

}
