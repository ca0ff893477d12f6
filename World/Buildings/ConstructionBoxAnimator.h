#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Scenes/HideFlag.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Engine {

class Director;

}

namespace Nimb::Game {

class CutsceneReceiver;
class LabelMarkerAsset;

// The scaffold in which a building is put up, with its whole story. The timeline has a label for each part of it: the
// work, the finished building that is still wrapped, and its uncovering.
class ConstructionBoxAnimator : public Component {
public:
    void SetSize(const UChunk2& size);
    // Shows when it is enabled next.
    void SetComplete(bool isCompleted) { _isCompleted = isCompleted; }
    void PlayComplete();
    // Takes the scaffold away, for good.
    void PlayActivate();
    // Called by the timeline.
    void OnCompleteClipEnd();

    void OnAwake() override;
    void OnEnable() override;
    static void Describe(ComponentRecord<ConstructionBoxAnimator>& record);

private:
    void JumpTo(const std::shared_ptr<LabelMarkerAsset>& label);
    void ApplySize();

    std::shared_ptr<LabelMarkerAsset> _startMarker, _completeMarker, _activateMarker;
    Handle<CutsceneReceiver> _cutsceneReceiver;
    Handle<Director> _director;
    UChunk2 _size;
    bool _isCompleted = false;
    bool _isActivated = false;
};

// Hides the scaffolds of all buildings that are being put up when it is made, for as long as it is enabled.
class ConstructionBoxHideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ConstructionBoxHideBehaviour>& record);

private:
    void Construct(const SegmentRecordSet& segments, SegmentSceneObjectGetter& getter);

    std::vector<HideFlag> _hideFlags;
};

}
