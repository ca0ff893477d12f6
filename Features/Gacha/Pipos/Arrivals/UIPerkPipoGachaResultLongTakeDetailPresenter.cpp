/*
 * Presents one arrival on the whole screen. PlayAsync keeps the arrival, fills the widgets with
 * the level from before the draw, picks one of four timelines and replays it. While that runs, the
 * handlers read the kept arrival and replace the old level and stars with the new ones, so
 * PlayAsync has to come before any of them. A Pipo already at the highest level has nothing to
 * reveal and gets its final look at once.
 */
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultLongTakeDetailPresenter.h"

#include "Base/Scenes/Directors.h"
#include "Base/Types/Constants.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingDetail/Special/UnlockSpecialBuildingOrBuffNotiPlayer.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Game/Flows/Pipos/UIFullImagePipoBasePopup.h"

namespace Nimb::Game {

using Framework::PlayAnimation;

bool UIPerkPipoGachaResultLongTakeDetailPresenter::Arrival::WasAtHighestLevel() const {
    // Both levels are compared, so that the step which reaches the maximum still counts as a
    // level-up: from one below the maximum to the maximum gives false, from the maximum to the
    // maximum gives true.
    return Previous == Const::PerkPipoMaxLevel && Current == Const::PerkPipoMaxLevel;
}

Task<> UIPerkPipoGachaResultLongTakeDetailPresenter::PlayAsync(const Arrival& arrival) {
    // Kept for the handlers, which run later and take no arguments. The copy still refers to the
    // caller's Pipo.
    _arrival.emplace(arrival);
    const PerkPipoDetailInfo& pipo = arrival.Pipo.Detail;
    const bool isHighest = arrival.WasAtHighestLevel();
    // The old level goes up first, so that HandleOnShowLevelUpInfo has a change to show. A rise
    // from 3 to 4 begins with 3 here.
    const Level level = isHighest ? arrival.Current : arrival.Previous;
    const PipoGainState state = isHighest ? PipoGainState::MaxLevel : PipoGainState::None;
    Owner().SetActive(true);
    _fullImagePipoGainPopupPresenter->LoadContents(PipoInfo(pipo.Key, level), state);
    _pipoLevelIconListPresenter->LoadContents(level, state, PlayAnimation::No);
    if (arrival.DuplicateReward) {
        _duplicateRewardIcon->LoadContents(arrival.DuplicateReward->Key, arrival.DuplicateReward->Amount);
    }
    _sayEnterText->Text = (*_textRepo)[arrival.IsNew() ? pipo.Says.Enter : pipo.Says.ReenterNoSecret];
    // The subscription is held until OnDisable disposes of it.
    if (arrival.IsNew() && pipo.Grade == PerkPipoGrade::Master) {
        _music = Play(*_gameBgmPlayer, PipoGachaNewMasterBgm.Id());
    }
    // Has to be set before the replay starts, because HandleOnPlayNewPipoNextStep resumes whatever
    // is stored here.
    _currentDirector = DirectorFor(arrival);
    return ReplayAsync(*_currentDirector);
}

Director& UIPerkPipoGachaResultLongTakeDetailPresenter::DirectorFor(const Arrival& arrival) const {
    // Newness is asked first, so the grade matters for a new Pipo alone; a Master that came again
    // gets the same timelines as the others.
    if (arrival.IsNew()) {
        return arrival.Pipo.Detail.Grade == PerkPipoGrade::Master ? *_newMasterTimeline : *_newTimeline;
    }
    return arrival.WasAtHighestLevel() ? *_maxLevelTimeline : *_levelUpTimeline;
}

void UIPerkPipoGachaResultLongTakeDetailPresenter::HandleOnCheckUnlockVillageBuff() {
    // The notification player is an optional dependency, so its absence silently skips the notice.
    if (_arrival->IsNew() && _arrival->UnlocksSpecialBuilding && _unlockSpecialBuildingOrBuffNotiPlayer) {
        _unlockSpecialBuildingOrBuffNotiPlayer->TryPlay(_arrival->Pipo.Key());
    }
}

void UIPerkPipoGachaResultLongTakeDetailPresenter::HandleOnShowLevelUpInfo() {
    // Replaces the level that PlayAsync loaded by the one reached.
    _fullImagePipoGainPopupPresenter->LoadContents(PipoInfo(_arrival->Pipo.Key(), _arrival->Current), GainState());
}

void UIPerkPipoGachaResultLongTakeDetailPresenter::HandleOnShowLevelUpStarIcon() {
    // PlayAsync loaded the old stars without animation; the change to the new ones is animated.
    _pipoLevelIconListPresenter->LoadContents(_arrival->Current, GainState(), PlayAnimation::Yes);
}

void UIPerkPipoGachaResultLongTakeDetailPresenter::Describe(
    ComponentRecord<UIPerkPipoGachaResultLongTakeDetailPresenter>& record) {
    using Self = UIPerkPipoGachaResultLongTakeDetailPresenter;
    record.Fields<&Self::_fullImagePipoGainPopupPresenter, &Self::_pipoLevelIconListPresenter, &Self::_sayEnterText,
                  &Self::_duplicateRewardIcon, &Self::_newTimeline, &Self::_newMasterTimeline, &Self::_levelUpTimeline,
                  &Self::_maxLevelTimeline, &Self::PipoGachaNewMasterBgm, &Self::PipoGachaResultBgm>();
    record.Injects<&Self::_textRepo, &Self::_gameBgmPlayer, &Self::_unlockSpecialBuildingOrBuffNotiPlayer>();
    // Nothing in the class calls these handlers itself. One that a timeline is to reach belongs in
    // this list.
    record.Operations<&Self::HandleOnCheckUnlockVillageBuff, &Self::HandleOnPlayNewPipoNextStep,
                      &Self::HandleOnShowLevelUpInfo, &Self::HandleOnShowLevelUpStarIcon>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaResultLongTakeDetailPresenter>
    registeredUIPerkPipoGachaResultLongTakeDetailPresenter;
}

}
