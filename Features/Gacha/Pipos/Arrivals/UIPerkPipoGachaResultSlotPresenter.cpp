/*
 * Shows one drawn Pipo in its idle animation, with its stars and a mark for new, levelled up or
 * already at the highest level. Both the mark and the look of the stars come from one State,
 * worked out from the levels before and after the draw.
 */
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultSlotPresenter.h"

#include "Base/Types/Constants.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UIPerkPipoGachaResultSlotPresenter::LoadContents(const PerkPipoDetailInfo& pipo, Level prevLevel,
                                                      Level currentLevel) {
    // What an earlier load built is removed first, so that a slot loaded again is connected to its
    // new key.
    _pipelineSystemFactory->Destroy(_pipeline->Owner());
    _pipelineSystemFactory->Build(*_pipeline).Add(SourceOption_PerkKey{pipo.Key}).Connect();
    _skeleton->LoadContents(pipo.Key, false, {});
    _skeleton->PlayAnimation(pipo.GachaAppearanceAnimation.Idle);
    // Both have to be at the maximum; the step that reaches it still counts as LevelUp.
    const bool wasHighest = prevLevel == Const::PerkPipoMaxLevel && currentLevel == Const::PerkPipoMaxLevel;
    // New is tested first. A rise from 2 to 3 falls through to LevelUp if 3 is below the maximum.
    const State state = currentLevel == Level(1) ? State::New : wasHighest ? State::MaxLevel : State::LevelUp;
    // Indexed by State, so the order has to follow that enum: LevelUp is 1 and picks AfterLevelUp.
    constexpr PipoGainState gains[] = {PipoGainState::New, PipoGainState::AfterLevelUp, PipoGainState::MaxLevel};
    _levelUpStateFsmController->TransitionToState(static_cast<int>(state));
    _pipoLevelIconListPresenter->LoadContents(currentLevel, gains[static_cast<int>(state)],
                                              Framework::PlayAnimation::Yes);
}

void UIPerkPipoGachaResultSlotPresenter::Describe(ComponentRecord<UIPerkPipoGachaResultSlotPresenter>& record) {
    using Self = UIPerkPipoGachaResultSlotPresenter;
    record.Fields<&Self::_levelUpStateFsmController, &Self::_pipoLevelIconListPresenter, &Self::_pipeline,
                  &Self::_skeleton>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaResultSlotPresenter> registeredUIPerkPipoGachaResultSlotPresenter;
}

}
