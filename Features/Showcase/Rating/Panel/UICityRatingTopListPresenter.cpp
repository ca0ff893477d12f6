/*
 * Prepares the head of the list: LoadContents connects it to a newly built pipeline, picks the
 * look for the liked count and places the effect target, and Purge cuts the connection.
 */
#include "Features/Showcase/Rating/Panel/UICityRatingTopListPresenter.h"

#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityRatingTopListPresenter> registeredUICityRatingTopListPresenter;
}

void UICityRatingTopListPresenter::LoadContents(int likedCount) {
    _pipelineSystemFactory->Build(*_pipelineDef).Reconnect(_plugConnectBehaviour);
    _likedFSMController->SetStateWithoutTransition(likedCount);
    PlaceEffectTarget();
}

void UICityRatingTopListPresenter::Purge() {
    // Describe does not list this handle, so it can still be empty when Purge comes before
    // LoadContents.
    if (_plugConnectBehaviour) _plugConnectBehaviour->TryDisconnect();
}

// Where the purse will be once the head has come in, which ends at zero.
void UICityRatingTopListPresenter::PlaceEffectTarget() const {
    // The root borrows the group's offset while the target is set, then takes the target back with
    // it. With the group at 200 and the piece at 230, the target ends at 30.
    _effectTargetRoot->SetAnchoredPosition(_tweenGroup->AnchoredPosition());
    _blockPieceEffectTarget->SetPosition(_blockPieceRectTransform->Position());
    _effectTargetRoot->SetAnchoredPosition({});
}

void UICityRatingTopListPresenter::Describe(ComponentRecord<UICityRatingTopListPresenter>& record) {
    using Self = UICityRatingTopListPresenter;
    record.Fields<&Self::_pipelineDef, &Self::_likedFSMController, &Self::_tweenGroup, &Self::_effectTargetRoot,
                  &Self::_blockPieceEffectTarget, &Self::_blockPieceRectTransform>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

}
