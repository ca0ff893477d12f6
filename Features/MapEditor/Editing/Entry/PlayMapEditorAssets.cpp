/*
 * Registers two settings types and lists the members of each for its record: meshes, materials and
 * templates for drawing areas in the one, and touch objects, axis templates and scale limits in
 * the other.
 */
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PlayMapEditorAsset> registeredPlayMapEditorAsset;
const RegisterSettings<PlayMapEditModePivotContainer> registeredPlayMapEditModePivotContainer;
}

void PlayMapEditorAsset::Describe(Record<PlayMapEditorAsset>& record) {
    using Self = PlayMapEditorAsset;
    // PlayStockAreaMeshRepo and PlayMapAreaHighlightBehaviour dereference all of these but
    // AreaInstanceTemplate directly, so they have to be filled in.
    record.Fields<&Self::AreaInstanceTemplate, &Self::AreaMaterial, &Self::AreaEdgeMaterial, &Self::AreaSides,
                  &Self::AreaEdges, &Self::PlayAreaTemplate>();
}

void PlayMapEditModePivotContainer::Describe(Record<PlayMapEditModePivotContainer>& record) {
    using Self = PlayMapEditModePivotContainer;
    record
        .Fields<&Self::RightXAxisMoveTouchObject, &Self::UpYAxisMoveTouchObject, &Self::ForwardZAxisMoveTouchObject>();
    // Adds to the same record as the call above, which takes the objects for moving.
    record
        .Fields<&Self::RightXAxisScaleTouchObject, &Self::UpYAxisScaleTouchObject, &Self::ForwardZAxisScaleTouchObject,
                &Self::MinScaleValue, &Self::FixedAxisTemplate, &Self::FreeAxisTemplate,
                &Self::FixedScaleRatioByCameraDistance, &Self::FreeScaleRatioByCameraDistance, &Self::DefaultTemplate,
                &Self::DefaultTemplateMinScale, &Self::DefaultTemplateMaxScale, &Self::DefaultTemplateOffsetRatio>();
}

}
