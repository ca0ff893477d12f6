/*
 * Keeps the chosen site, the object that shines there and the bubble in step. A first tap clears
 * what was open, opens the bubble, swaps the prop for a select object and waits for the answer. A
 * later tap on the same site can itself be the yes, if it comes late enough after the one before.
 * HideBubbleAndSiteDeselect undoes the swap.
 */
#include "Features/Restoration/Sites/SiteSelection.h"

#include "Base/Scenes/Transforms.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubblePresenter.h"
#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"

namespace Nimb::Game {

namespace {

// Whoever taps on without a pause must not pay for what he has not read.
constexpr double secondsToReadThePrice = 0.75;

}

Task<bool> SiteSelection::CommonBubbleProcess(SiteLayout siteLayout, SiteBubbleEntrance entrance) {
    if (_bubbles.IsOpened() && _bubbles.IsLastShowSite(siteLayout)) {
        // Each tap restarts the wait, even one that is turned down. With the bubble opened at
        // 10.0, taps at 10.5 and 11.0 both come 0.5 seconds after the last and fail; one at 11.8
        // comes 0.8 after and passes.
        if (Time::Now() - std::exchange(_tappedAt, Time::Now()) < secondsToReadThePrice) co_return false;
        auto& bubble = *_bubbles.Bubble()->GetComponent<UIResourceSiteBubblePresenter>();
        // In the alert view a tap is no yes: the bubble's own click handler gets it, and this call
        // answers no.
        if (!bubble.IsAlertView()) co_return true;
        bubble.HandleOnClickClean();
        co_return false;
    }
    HideBubbleAndSiteDeselect();
    // After a yes the bubble and the selection stay up for the caller to clear.
    if (co_await PromptBubble(siteLayout, entrance)) co_return true;
    HideBubbleAndSiteDeselect();
    co_return false;
}

Task<bool> SiteSelection::PromptBubble(SiteLayout siteLayout, SiteBubbleEntrance entrance) {
    _tappedAt = Time::Now();
    // Not awaited here, or the site would only be marked once the question was answered.
    const Task<bool> answer = _bubbles.Open(siteLayout, entrance).WaitCleanAsync();
    Select(siteLayout);
    return answer;
}

void SiteSelection::Select(const SiteLayout& siteLayout) {
    // A site that is ready to be cleaned has a floor that shines instead.
    const bool showOutline = _costs.GetMode(siteLayout) != ResourceSiteBubbleMode::Clean;
    _soundPlayer.PlayOneShot(showOutline ? _groups[_groups.GetGroupKey(siteLayout.PropKey)].SelectAudioEvent
                                         : "event:/se/common/cleansite_select");
    const SiteCleanRecord* record = _records.TryGetProgressSite(siteLayout.Index);
    _selectSiteLayout = siteLayout;
    _selectSitePropSceneObject = _world
                                     .CreateSelectObjectAndHideSitePropEntity(
                                         siteLayout, record ? record->CollectingCount : 0,
                                         {.PlayAnimation = true, .ShowOutline = showOutline, .ShowFloor = !showOutline})
                                     .Object;
}

void SiteSelection::HideBubbleAndSiteDeselect() {
    _bubbles.Hide();
    // Emptied first, so that a second call finds nothing to undo. The layout stays set but means
    // nothing without the object.
    const auto selected = std::exchange(_selectSitePropSceneObject, nullptr);
    if (!selected) return;
    _world.ShowSitePropEntity(_selectSiteLayout);
    Destroy(selected.Get());
}

Vector3 SiteSelection::BubblePosition() const { return _bubbles.Bubble()->GetTransform().Position(); }

bool SiteSelection::IsPriceNew() const { return Time::Now() - _tappedAt < secondsToReadThePrice; }

bool SiteSelection::IsOnBubble(const SceneObject* touched) const {
    return touched && _bubbles.IsOpened() &&
           ExistInParents(&touched->GetTransform(), &_bubbles.Bubble()->GetTransform());
}

}
