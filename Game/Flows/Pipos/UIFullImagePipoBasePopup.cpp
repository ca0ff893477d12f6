/*
 * Holds what the full-image Pipo popups share: the list of Pipos, the one now shown, and the
 * paging between them. Both LoadContents overloads store the list first and then pass one entry to
 * LoadContents_Internal, which fills the widgets and remembers its key in CurrentKey. The next and
 * previous entries are found from that key. The talent popup adds an idle animation to this, and
 * the gain popup adds timelines and a reload after a level-up.
 */
#include "Game/Flows/Pipos/UIFullImagePipoBasePopup.h"

#include <algorithm>

#include "Base/Scenes/Directors.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Timelines/Director.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Flows/Pipos/PipoViews.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UIFullImagePipoBasePopup::LoadContents(PipoInfo pipoInfo, PipoGainState pipoGainState) {
    // A single Pipo becomes a list of one, which also hides the arrows and lets FindInfo work
    // later.
    PipoInfos = {pipoInfo};
    LoadContents_Internal(pipoInfo, pipoGainState);
}

void UIFullImagePipoBasePopup::LoadContents(std::vector<PipoInfo> pipoInfos, PerkKey selectedKey) {
    // Has to come before FindInfo, which searches this list.
    PipoInfos = std::move(pipoInfos);
    LoadContents_Internal(FindInfo(selectedKey), PipoGainState::None);
}

void UIFullImagePipoBasePopup::LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState) {
    const auto [key, level] = pipoInfo;
    // The paging and OnAfterLevelUpEvent start from this key, so it must follow the Pipo on show.
    CurrentKey = key;
    _uiSimplePipoPerkCategoryAndTalentPresenter->LoadContents(key, level, pipoGainState);
    _pipoPrevNextArrowButtonRoot->SetActive(PipoInfos.size() > 1);
    // Paging comes through here repeatedly, so the old pipelines are taken down before those for
    // the new key are connected.
    _pipelineSystemFactory->Destroy(_pipelineDefGroupComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefGroupComponent).Add(SourceOption_PerkKey{key}).Connect();
    // The picture is optional, and anything added below this line is skipped in popups without
    // one.
    if (!_uiPipoFullImageRenderPresenter) return;
    // The callback holds a bare pointer to the popup, so the popup must still exist when the
    // picture is clicked.
    _uiPipoFullImageRenderPresenter->LoadContents(key, level == Level::Zero, [this] { HandleOnClickPipo(); });
}

void UIFullImagePipoBasePopup::PlayPipoAnimation(const std::string& stateName) const {
    if (_uiPipoFullImageRenderPresenter) _uiPipoFullImageRenderPresenter->PlayAnimation(stateName);
}

PipoInfo UIFullImagePipoBasePopup::FindInfo(PerkKey key) const {
    const auto found = std::ranges::find(PipoInfos, key, &PipoInfo::first);
    // An unknown key gives a default PipoInfo rather than an error.
    return found == PipoInfos.end() ? PipoInfo() : *found;
}

PipoInfo UIFullImagePipoBasePopup::GetNextInfo() const {
    const auto current = std::ranges::find(PipoInfos, CurrentKey, &PipoInfo::first);
    // Wraps around: in a list of 1, 2, 3 the one after 3 is 1. A current key that is not in the
    // list also leads to the first. The list must not be empty, since front needs an element.
    return current == PipoInfos.end() || current + 1 == PipoInfos.end() ? PipoInfos.front() : current[1];
}

PipoInfo UIFullImagePipoBasePopup::GetPrevInfo() const {
    // Searches from the back, so that current[1] is the entry before the current one. In a list of
    // 1, 2, 3 the one before 1 is 3, and an unknown current key leads to the last. The list must
    // not be empty here either.
    const auto current = std::ranges::find(PipoInfos.rbegin(), PipoInfos.rend(), CurrentKey, &PipoInfo::first);
    return current == PipoInfos.rend() || current + 1 == PipoInfos.rend() ? PipoInfos.back() : current[1];
}

void UIFullImagePipoBasePopup::Describe(ComponentRecord<UIFullImagePipoBasePopup>& record) {
    using Self = UIFullImagePipoBasePopup;
    record.Fields<&Self::_uiSimplePipoPerkCategoryAndTalentPresenter, &Self::_pipelineDefGroupComponent,
                  &Self::_pipoPrevNextArrowButtonRoot>();
    record.Field<&Self::_uiPipoFullImageRenderPresenter>().With(LeftOut{});
    record.Injects<&Self::_perkPipoRichTable, &Self::_pipelineSystemFactory>();
    record.Operations<&Self::HandleOnClickNextPipo, &Self::HandleOnClickPrevPipo>();
}

void UIFullImagePipoTalentInfoPopupPresent::LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState) {
    UIFullImagePipoBasePopup::LoadContents_Internal(pipoInfo, pipoGainState);
    // Played after the base has loaded the picture, since it is this Pipo's animation that is
    // wanted. Without a picture the call does nothing.
    PlayPipoAnimation((*_perkPipoRichTable)[pipoInfo.first].Detail.GachaAppearanceAnimation.Idle);
}

void UIFullImagePipoTalentInfoPopupPresent::Describe(ComponentRecord<UIFullImagePipoTalentInfoPopupPresent>& record) {
    record.Extends<UIFullImagePipoBasePopup>();
}

Task<> UIFullImagePipoGainPopupPresenter::PlayCompleteTimelineAsync() {
    // The timeline's object is switched on before it is played, so it may be kept inactive until
    // then. The level-up timeline is handled alike.
    _completeTimeline->Owner().SetActive(true);
    return PlayAsync(*_completeTimeline);
}

Task<> UIFullImagePipoGainPopupPresenter::PlayLevelUpTimelineAsync() {
    _levelUpTimeline->Owner().SetActive(true);
    return PlayAsync(*_levelUpTimeline);
}

void UIFullImagePipoGainPopupPresenter::OnAfterLevelUpEvent() {
    // The list still holds the level from before, so its next level is the one reached: an entry
    // at level 2 is shown at 3. The list itself is not changed, so a repeated event shows 3 again
    // and not 4.
    LoadContents_Internal({CurrentKey, FindInfo(CurrentKey).second.Next()}, PipoGainState::AfterLevelUp);
}

void UIFullImagePipoGainPopupPresenter::Describe(ComponentRecord<UIFullImagePipoGainPopupPresenter>& record) {
    using Self = UIFullImagePipoGainPopupPresenter;
    // Brings in the base's fields, injected parts and paging operations, which are described just
    // once there.
    record.Extends<UIFullImagePipoBasePopup>();
    record.Fields<&Self::_completeTimeline, &Self::_levelUpTimeline>();
    record.Operations<&Self::OnAfterLevelUpEvent>();
}

namespace {
const RegisterComponent<UIFullImagePipoTalentInfoPopupPresent> registeredUIFullImagePipoTalentInfoPopupPresent;
const RegisterComponent<UIFullImagePipoGainPopupPresenter> registeredUIFullImagePipoGainPopupPresenter;
}

}
