#pragma once

#include "Base/Geometry/Rect.h"
#include "Base/Types/SegmentRenderMode.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// Buildings that stand in a village.
namespace Nimb::Game {

// How far it has faded before the camera, 0 to 1.
struct SegmentFadeComponent {
    float Fade = 0;
};
// While one exists, nothing fades.
struct SegmentFadeDisableSingleton {};
// Buildings between the two let the camera see the person. Goes before the other.
struct SegmentClearViewSingleton {
    Vector3 Person, Camera;
};

// How all buildings of a world are shown. Roaming when there is none.
struct SegmentRenderModeSingleton {
    SegmentRenderMode RenderMode = SegmentRenderMode::Roaming;
};
// The same for one building.
struct SegmentRenderModeOverrideComponent {
    SegmentRenderMode RenderMode{};
};

// Asks for the boxes that stand for its blocks from afar.
struct TofuBuildRequest {};

// Asks for the ground below a building, on an entity of its own.
struct SegmentSkinDrawRequest {
    int SkinHash = 0;
    FChunkRect Rect;
    Entity RenderGroupEntity;
};
struct SegmentSkinTagComponent {};

// Its blocks have colliders to walk against.
struct SegmentWithColliderTagComponent {};

}
