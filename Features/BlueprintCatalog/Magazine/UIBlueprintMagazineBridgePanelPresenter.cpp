/*
 * Builds the row of category buttons each time the panel is enabled and destroys it when the panel
 * is disabled. Once the cells are there, a task shows the notice of a new season, scrolls to the
 * first category that has just unlocked and plays the animations. That task is kept, because
 * GetAsync waits for it before it scrolls to a category by itself. As the player can leave during
 * any of these waits, cells are held by handles and looked at again afterwards.
 */
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgePanelPresenter.h"

#include <algorithm>

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/Tasks.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Creators/CreatorRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintMagazineSeasonNotice> registeredUIBlueprintMagazineSeasonNotice;
const RegisterComponent<UIBlueprintMagazineBridgePanelPresenter> registeredUIBlueprintMagazineBridgePanelPresenter;
}

Task<> UIBlueprintMagazineSeasonNotice::ShowAsync(std::string badge) {
    Owner().SetActive(true);
    _badge->SetCataloguedSpriteAsync(std::move(badge), Framework::Placeholder::Shown);
    // Ends when the player closes the notice, when something above it is hidden or when it is
    // destroyed. The handle is captured instead of this, so that the last case can be noticed.
    co_await WaitWhile([self = Handle(this)] { return self && self->Owner().IsActiveInHierarchy(); });
}

void UIBlueprintMagazineSeasonNotice::Describe(ComponentRecord<UIBlueprintMagazineSeasonNotice>& record) {
    using Self = UIBlueprintMagazineSeasonNotice;
    record.Fields<&Self::_badge>();
    record.Operations<&Self::HandleOnClickClose>();
}

void UIBlueprintMagazineBridgePanelPresenter::OnEnable() {
    const bool hasCustoms = _featureLock->IsUnlocked(FeatureType::CustomMagazine);
    // While the feature is locked an empty list stands in. ListCategories copies the records it
    // keeps, so that temporary may go after the call.
    const auto categories =
        ListCategories(*_categoryTable, hasCustoms ? *_customCategories : CustomMagazineCategoryListRecord(),
                       ClockUtils::Now(*_clock));
    for (const CategoryData& category : categories) AddCell(category);
    if (_creatorChallengeSuggestion) {
        // Shown only while the challenge is unlocked and not yet completed.
        _creatorChallengeSuggestion->SetActive(!_creatorChallengeRecord->IsCompleted() &&
                                               _featureLock->IsUnlocked(FeatureType::CreatorChallenge));
        // Done after the loop, so that the cells just made do not end up behind it.
        _creatorChallengeSuggestion->GetTransform().SetAsLastSibling();
    }
    // Must come after the cells are made, since the task copies their list as it begins.
    _focusCellTask = WithExceptionLogger(FocusAndPlayCellUnlockAsync());
}

void UIBlueprintMagazineBridgePanelPresenter::OnDisable() {
    // The list is emptied before the cells go, so nothing finds a dying one in it and the next
    // OnEnable starts from none. Otherwise five cells would be ten entries after coming back.
    for (const auto& cell : std::exchange(_categoryPresenters, {})) Destroy(&cell->Owner());
}

const SceneObject* UIBlueprintMagazineBridgePanelPresenter::FindTemplate(const CategoryData& category) const {
    if (category.CustomInfo) {
        // Goes by place and not by name: Half takes the second template, any other size the first.
        // A list too short for that throws.
        return _categoryTemplates.at(category.CustomInfo->ButtonSize == CategoryButtonSize::Half ? 1 : 0).Get();
    }
    const std::string& name = category.PresetInfo->CategoryButtonTemplate;
    const auto found = std::ranges::find(_categoryTemplates, name, [](const auto& each) { return each->Name; });
    if (found != _categoryTemplates.end()) return found->Get();
    Log::Error("The magazine has no button like \"" + name + "\"", this);
    return nullptr;
}

void UIBlueprintMagazineBridgePanelPresenter::AddCell(const CategoryData& category) {
    const SceneObject* original = FindTemplate(category);
    // A category without a template is left out, and the others are still shown.
    if (!original) return;
    SceneObject& made = Templates::Instantiate(*original, _scrollRect->Content.Get(), *_container);
    _categoryPresenters.emplace_back(made.GetComponent<Cell>());
    _categoryPresenters.back()->LoadContents(category);
    // Turned on only once it is filled, so the bare contents of the template are not seen.
    made.SetActive(true);
}

Task<> UIBlueprintMagazineBridgePanelPresenter::FocusAndPlayCellUnlockAsync() {
    // A copy, because OnDisable and OnEnable replace the list during the waits. The handles of
    // destroyed cells then turn false and end this run, while the new cells have a task of their
    // own.
    const std::vector<Handle<Cell>> cells = _categoryPresenters;
    co_await IfAlive(*this, NextFrame());
    // Comes before the scrolling, which would otherwise happen behind the notice.
    co_await ShowSeasonNoticeAsync();
    // The player may have left and come back meanwhile.
    if (!IsAlive() || !std::ranges::all_of(cells, [](const auto& cell) { return static_cast<bool>(cell); })) co_return;
    // Only the first is scrolled to, but all are played: if the third and the sixth have unlocked,
    // the view goes to the third and both locks leave.
    const auto unlocked = std::ranges::find_if(cells, [](const auto& cell) { return cell->IsUnlockedRecently(); });
    if (unlocked != cells.end()) {
        // Input is ignored for the length of the scrolling; the scope ends with this block, before
        // the animations.
        const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
        co_await IfAlive(**unlocked, ScrollToAsync(**unlocked));
    }
    std::vector<Task<>> unlocks;
    // Called on cells with nothing to unlock as well, since this is also what sets their dots.
    for (const auto& cell : cells) unlocks.push_back(cell->PlayRecentlyUnlockedAnimation());
    co_await WhenAll(std::move(unlocks));
}

Task<> UIBlueprintMagazineBridgePanelPresenter::ShowSeasonNoticeAsync() {
    if (_featureLock->IsLocked(FeatureType::CustomMagazine)) co_return;
    auto& lastSeen = _preferences->LastCheckedBlueprintMagazineSeasonKey;
    const std::string last = lastSeen.GetOrDefault("");
    const UtcTime now = ClockUtils::Now(*_clock);
    // A season is announced if its head text is running now and its key is not the one remembered.
    // Without a stored key, the first running one qualifies.
    const auto season = std::ranges::find_if(*_customCategories, [&](const CustomMagazineCategoryInfoRecord& record) {
        return record.Type == CustomMagazineCategoryType::HeadTextWithSeason && record.SeasonKey.ToString() != last &&
               UtcFromTo(record.StartDateMilliSec, record.EndDateMilliSec).Contains(now);
    });
    if (season == _customCategories->end()) co_return;
    // Stored before the notice is shown, so leaving without closing it still counts as having seen
    // it.
    lastSeen.Set(season->SeasonKey.ToString());
    co_await IfAlive(*this, _seasonNotice->ShowAsync((*_seasonTable)[season->SeasonKey].BadgeIcon));
}

Task<> UIBlueprintMagazineBridgePanelPresenter::ScrollToAsync(const Cell& cell) const {
    constexpr float secondsForOneView = 0.6f;
    return RectTransformUtils::FocusCellHorizontalAsync(*_scrollRect, cell.Owner().GetRectTransform(),
                                                        secondsForOneView, 0);
}

Task<SceneObject*> UIBlueprintMagazineBridgePanelPresenter::GetAsync(std::optional<std::string> argument) {
    // Lets the notice and the first scrolling finish, so that two scrolls do not pull at the same
    // view. The task is copied, as OnEnable may put another in its place.
    co_await IfAlive(*this, WaitUntil([task = _focusCellTask] { return task.IsCompleted(); }));
    const auto found = std::ranges::find_if(_categoryPresenters, [&](const auto& cell) {
        // An empty argument equals no key, so it ends in null like an unknown one.
        return cell->CategoryKey() && cell->CategoryKey()->ToString() == argument;
    });
    if (found == _categoryPresenters.end()) co_return nullptr;
    // OnDisable may empty the list during the scrolling, which would leave the iterator dangling;
    // a handle of its own does not depend on the list.
    const Handle<Cell> cell = *found;
    co_await IfAlive(*cell, ScrollToAsync(*cell));
    co_return &cell->Owner();
}

void UIBlueprintMagazineBridgePanelPresenter::Describe(
    ComponentRecord<UIBlueprintMagazineBridgePanelPresenter>& record) {
    using Self = UIBlueprintMagazineBridgePanelPresenter;
    record.Fields<&Self::_scrollRect, &Self::_creatorChallengeSuggestion, &Self::_seasonNotice,
                  &Self::_categoryTemplates>();
    record.Injects<&Self::_container, &Self::_categoryTable, &Self::_customCategories, &Self::_creatorChallengeRecord,
                   &Self::_seasonTable, &Self::_clock, &Self::_featureLock, &Self::_inputIgnoreFlag,
                   &Self::_preferences>();
}

}
