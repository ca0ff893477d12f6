#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Fwd.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// What an area looks like to those who edit the map.
class PlayMapEditorAsset : public Asset {
public:
    // Its first two renderers show the sides and the edges. It can be tapped.
    Handle<SceneObject> AreaInstanceTemplate;
    Handle<Material> AreaMaterial, AreaEdgeMaterial;
    // Each area has them in a colour of its own.
    Handle<Mesh> AreaSides, AreaEdges;
    // Around the part of the village in which the game takes place, one metre in size.
    Handle<SceneObject> PlayAreaTemplate;

    static void Describe(Record<PlayMapEditorAsset>& record);
};

// The handles around the chosen thing. They are as large as they look from one metre away.
class PlayMapEditModePivotContainer : public Asset {
public:
    Handle<SceneObject> RightXAxisMoveTouchObject, UpYAxisMoveTouchObject, ForwardZAxisMoveTouchObject;
    Handle<SceneObject> RightXAxisScaleTouchObject, UpYAxisScaleTouchObject, ForwardZAxisScaleTouchObject;
    float MinScaleValue = 0.1f;
    // Rings around it, one metre in radius: to turn it about its own axis, and any way.
    Handle<SceneObject> FixedAxisTemplate, FreeAxisTemplate;
    // Of the camera's distance.
    float FixedScaleRatioByCameraDistance = 0.025f, FreeScaleRatioByCameraDistance = 0.01f;
    // Shows where its front is.
    Handle<SceneObject> DefaultTemplate;
    float DefaultTemplateMinScale = 0.1f, DefaultTemplateMaxScale = 3, DefaultTemplateOffsetRatio = 0.6f;

    static void Describe(Record<PlayMapEditModePivotContainer>& record);
};

}
