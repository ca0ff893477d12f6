/*
 * Fills one slot of a shop's staff, either with the Pipo who works there or with the category that
 * a free slot asks for. Each load goes through SetState first, which stores the slot index and
 * state that later clicks and the select frame rely on. Clicks go out through the two callbacks
 * from Init, one for Pipos and one for free slots. The placing animation depends on whether the
 * last loaded Pipo had a talent, so it is played after LoadContents.
 */
#include "Features/Production/Shops/Staff/UIShopStaffPipoCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/Animators.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Await.h"
#include "Features/Production/Shops/ShopProductionSummary.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"
#include "Framework/Widgets/Timers/TimeWidgets.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

// Both casts cut off the remainder instead of rounding: 150 seconds give 2 minutes, 60 give 1
// minute, and 59 are the first to be shown as seconds.
std::string FormatTalentDelay(const TextRepo& texts, TimeSpan delay) {
    using namespace std::chrono;
    const auto whole = duration_cast<minutes>(delay);
    if (whole.count() > 0) return TextRepoUtils::Format(texts, TimerTextKeys::Minutes, static_cast<int>(whole.count()));
    const auto rest = duration_cast<seconds>(delay);
    return TextRepoUtils::Format(texts, TimerTextKeys::Seconds, static_cast<int>(rest.count()));
}

// Cancelling the old source first ends the waits of an earlier call, and the new source gives this
// call a token of its own. Neither this method nor play is a coroutine, so both triggers are set
// before the task is returned and the two animations start together.
Task<> UIShopStaffPipoAnimationPlayBehaviour::PlayPlaceAnimationAsync(bool existTalent) {
    _cts.CancelAndDispose();
    _cts = {};
    const auto play = [token = _cts.Token()](Animator& animator, const std::string& trigger) {
        animator.SetTrigger(trigger);
        // A step of zero time lets the animator act on the trigger before the wait begins to look
        // at it.
        animator.Update(0);
        return WaitUntilFinishAnimationAsync(animator, token);
    };
    const Task<> cell = play(*_cellAnimator, _cellPlaceTrigger);
    return existTalent ? WhenAll(cell, play(*_talentIconAnimator, _talentIconPlaceTrigger)) : cell;
}

void UIShopStaffPipoAnimationPlayBehaviour::Describe(ComponentRecord<UIShopStaffPipoAnimationPlayBehaviour>& record) {
    using Self = UIShopStaffPipoAnimationPlayBehaviour;
    record.Fields<&Self::_cellAnimator, &Self::_talentIconAnimator, &Self::_cellPlaceTrigger,
                  &Self::_talentIconPlaceTrigger>();
}

// The inner cell gets a callback that reads _index only when it is clicked. Loading this cell for
// another slot therefore needs no second Init.
void UIShopStaffPipoCellPresenter::Init(OnClickEmptyCell onClickEmptyCell, OnClickPipoCell onClickPipoCell) {
    _onClickEmptyCell = std::move(onClickEmptyCell);
    _onClickPipoCell = std::move(onClickPipoCell);
    _pipoCellPresenter->Init([this](PerkPipoRecord& pipo) {
        // Calling an empty std::function throws, so a cell without a listener has to ignore the
        // click.
        if (_onClickPipoCell) _onClickPipoCell(_index, pipo);
    });
}

void UIShopStaffPipoCellPresenter::SetState(ShopStaffPipoCellState state, int index) {
    _state = state;
    _index = index;
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    // Takes away a dot left by an earlier load. Whoever wants one must set it after loading, as
    // the list does for free slots.
    SetActiveNewDot(false);
}

void UIShopStaffPipoCellPresenter::LoadContentsAsCanNotPlace(int index, const PerkCategoryKey& category) {
    LoadFreeSlot(ShopStaffPipoCellState::CanNotPlace, index, category);
}
void UIShopStaffPipoCellPresenter::LoadContentsAsEmpty(int index, const PerkCategoryKey& category) {
    LoadFreeSlot(ShopStaffPipoCellState::Empty, index, category);
}

void UIShopStaffPipoCellPresenter::LoadFreeSlot(ShopStaffPipoCellState state, int index,
                                                const PerkCategoryKey& category) {
    SetState(state, index);
    _perkCategoryIcon->LoadContents(category);
    const bool isForAll = category == PerkCategoryKey::All;
    // The All category takes its name from a fixed text key and is not looked up in the table.
    const TextKey name = isForAll ? PerkPipoTextKeys::AllCategoryName : (*_categories)[category].PerkCategoryName;
    TrySetText(_categoryNameText, (*_texts)[name]);
}

// The record in placed must not be null, since it is dereferenced here and again in LoadTalent.
void UIShopStaffPipoCellPresenter::LoadContents(const PlacedPipoInShop& placed, int index) {
    SetState(ShopStaffPipoCellState::Pipo, index);
    const PerkPipoRecord& pipo = *placed.PerkPipoRecord;
    _pipoCellPresenter->LoadContents(placed.PerkPipoRecord, false);
    // The points come from the perk's own row at the Pipo's present level. Cells without this text
    // skip the lookup.
    if (_masteryPointText) SetText(_masteryPointText, (*_details)[pipo.PerkKey()].GetMasteryPointFromLevel(pipo.Level));
    LoadTalent(placed);
}

void UIShopStaffPipoCellPresenter::LoadTalent(const PlacedPipoInShop& placed) {
    _existTalent = placed.PipoTalentKey.has_value();
    // A Pipo without a talent gives the icon a null pointer, and any delay it carries is dropped
    // below.
    _talentIcon->LoadContents(_existTalent ? &(*_talents)[*placed.PipoTalentKey] : nullptr,
                              placed.PerkPipoRecord->Level);
    ShowTalentDelay(_existTalent ? placed.DisabledTalentFromTo : std::nullopt);
}

// An empty delay hides the fill and the timer. The timer's text is optional, but the fill must be
// there.
void UIShopStaffPipoCellPresenter::ShowTalentDelay(const std::optional<UtcFromTo>& delay) {
    _talentTimerFill->Owner().SetActive(delay.has_value());
    if (_talentTimer) _talentTimer->Owner().SetActive(delay.has_value());
    if (!delay) return;
    _talentTimerFill->StartUpdate(*delay);
    if (!_talentTimer) return;
    const auto format = [texts = _texts](TimeSpan rest) { return FormatTalentDelay(*texts, rest); };
    // When the time is up, the method calls itself with no delay, which hides both again without a
    // new load.
    _talentTimer->SetTimer(delay->To(), {.TimeFormatter = format}, [this] { ShowTalentDelay(std::nullopt); });
}

void UIShopStaffPipoCellPresenter::SetActiveNewDot(bool isActive) {
    if (_newDot) _newDot->SetActive(isActive);
}

void UIShopStaffPipoCellPresenter::SetSelectFrame(bool isSelected) {
    // Uses the state of the last load, so the frame has to be set after the contents. A free slot
    // turns its frame off even when asked to select it.
    if (_selectFrame) _selectFrame->SetActive(isSelected && _state == ShopStaffPipoCellState::Pipo);
}

void UIShopStaffPipoCellPresenter::HandleOnClickCell() {
    // A slot that nobody can take still reports its click, with false, so the listener can answer
    // it differently from an Empty one.
    if (_onClickEmptyCell) _onClickEmptyCell(_index, _state == ShopStaffPipoCellState::Empty);
}

void UIShopStaffPipoCellPresenter::Describe(ComponentRecord<UIShopStaffPipoCellPresenter>& record) {
    using Self = UIShopStaffPipoCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_pipoCellPresenter, &Self::_talentIcon, &Self::_talentTimer,
                  &Self::_talentTimerFill, &Self::_perkCategoryIcon, &Self::_masteryPointText, &Self::_categoryNameText,
                  &Self::_newDot, &Self::_selectFrame, &Self::_animationPlayBehaviour>();
    // These pointers are null until injected, and the loads dereference them without a check.
    record.Injects<&Self::_details, &Self::_talents, &Self::_categories, &Self::_texts>();
    record.Operations<&Self::HandleOnClickCell>();
}

namespace {
const RegisterComponent<UIShopStaffPipoAnimationPlayBehaviour> registeredUIShopStaffPipoAnimationPlayBehaviour;
const RegisterComponent<UIShopStaffPipoCellPresenter> registeredUIShopStaffPipoCellPresenter;
}

}
