#pragma once

#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Records/CompositeKeys.h"
#include "Engine/Tweens/Tween.h"
#include "Game/Previews/Stages/PreviewStage.h"

namespace Nimb::Game {

class SegmentSkinCatalogRepo;
class SegmentSkinRenderer;

// Empty plots side by side, and a camera that glides from one to the next.
class EmptyAttractionListPreviewStage : public PreviewStage {
public:
    struct Plot {
        SegmentSkinKey Skin;
        UChunk2 Size;
        // Without colours.
        bool IsLocked = false;
    };
    enum class Move { AtOnce, Glide };

    void LoadBuilding(const std::vector<Plot>& plots);
    void MoveToIndex(int index, Move move);
    // By so many metres. Gives the plot that is nearest then.
    int HorizontalMoveCamera(float delta);
    const Camera& StageCamera() const { return *_camera; }
    const Transform& GetPlot(int index) const { return *_stands.at(static_cast<std::size_t>(index)).Middle; }

    RenderTexture& SetSize(Vector2Int size) override;
    void ZoomCamera(float) override {}
    void OnAwake() override;
    static void Describe(ComponentRecord<EmptyAttractionListPreviewStage>& record);

private:
    struct Stand {
        float Place;
        float Radius;
        Vector2Int Size;
        bool IsLocked;
        Handle<Transform> Middle;
        Handle<SegmentSkinRenderer> Skin;
    };

    void AddStand(const Plot& plot);
    void RenderPlots() const;
    void ShowSelection(const Stand& stand) const;

    // These lie under the chosen plot, a metre long and wide by themselves.
    Handle<Transform> _unlockedBuildingSelectedFx, _lockedBuildingSelectedFx;
    float _segmentAngle = 0;
    float _segmentInterval = 20;
    float _moveDuration = 0.2f;
    const SegmentSkinCatalogRepo* _segmentSkinCatalogRepo = nullptr;

    std::vector<Stand> _stands;
    InstanceMaterialCollection _grayscaleMaterials;
    Tween _pivotTween, _cameraTween;
    Subscription _preCull;
};

}
