#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

class RectBoundCameraPlayMapBoundaryProvider;

// Keeps what its author moves within the map.
class PlayMapBorder : public Object {
public:
    // Above the ground, in metres.
    static constexpr float Highest = 200;

    // The map's picture is taken without it.
    bool IsHidden = false;

    explicit PlayMapBorder(const RectBoundCameraPlayMapBoundaryProvider& boundary) : _boundary(boundary) {}

    // The nearest place on the land of the map, at the same height unless that is below the ground.
    Vector3 KeepInside(Vector3 place) const;

private:
    const RectBoundCameraPlayMapBoundaryProvider& _boundary;
};

// A frame of light around the map, wherever its author moves it.
class PlayMapAreaHighlightBehaviour : public Component {
public:
    void OnUpdate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PlayMapAreaHighlightBehaviour>& record);

private:
    void Place();

    const PlayMapEditorAsset* _asset = nullptr;
    const PlayMapEdited* _playMap = nullptr;
    const PlayMapEditorRootProvider* _root = nullptr;
    const PlayMapBorder* _border = nullptr;
    Rect _shown;
    Handle<SceneObject> _highlight;
};

}
