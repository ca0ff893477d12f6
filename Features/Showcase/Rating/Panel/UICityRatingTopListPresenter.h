#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PlugConnectBehaviour.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"

namespace Nimb::Game {

// The head of a list of rated villages: how many of them the player likes, and what he has.
class UICityRatingTopListPresenter : public Component {
public:
    // Each number of liked villages has a look of its own.
    void LoadContents(int likedCount);
    // Shows no changes any more.
    void Purge();
    static void Describe(ComponentRecord<UICityRatingTopListPresenter>& record);

private:
    void PlaceEffectTarget() const;

    Handle<Framework::PipelineDefComponent> _pipelineDef;
    Handle<Framework::SimpleFSMController> _likedFSMController;
    // Comes in from the edge.
    Handle<RectTransform> _tweenGroup;
    // What flies there knows nothing of that.
    Handle<RectTransform> _effectTargetRoot, _blockPieceEffectTarget;
    Handle<RectTransform> _blockPieceRectTransform;
    Handle<Framework::PlugConnectBehaviour> _plugConnectBehaviour;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

}
