/*
 * Declares the presenter of the site bubble and the contents it is loaded with. One of two forms
 * is loaded, with an essence price or with a needed item, and then WaitCleanAsync is awaited; a
 * confirmed click gives true and Purge gives false. The presenter keeps the state, and the view on
 * the same object does the drawing.
 */
#pragma once

#include <optional>

#include "Base/Records/KeyAndAmount.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubbleView.h"
#include "Features/Restoration/Sites/SiteWorkCosts.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

struct ResourceSiteBubbleContents {
    ResourceSiteBubbleMode Mode;
    Seconds NeedTime;
    bool IsCleanRobotAffordable;
    SiteBubbleEntrance Entrance;
};

// Asks whether a robot shall go to the site, and says what is missing for it.
class UIResourceSiteBubblePresenter : public Component {
public:
    void LoadContents(const ResourceSiteBubbleContents& contents, GreenEssence price, bool isPriceAffordable);
    void LoadContents_Restrict(const ResourceSiteBubbleContents& contents, const ItemKeyAndAmount& needItem,
                               int amount);

    void RefreshCleanRobotAffordability(bool isAffordable);
    void RefreshGreenEssencePriceAffordability(bool isAffordable);
    void RefreshFunctionalItemAmount(const ItemKeyAndAmount& needItem, int amount);
    void PlayCollectToCleanAnimation() { View().PlayCollectToCleanAnimation(); }

    // Something is missing, which a click tells.
    bool IsAlertView() const { return !_isPriceAffordable || !_isCleanRobotAffordable; }
    void HandleOnClickClean();
    // False when the player has turned to something else.
    Task<bool> WaitCleanAsync() const { return _answer->GetTask(); }

    void TryCloseCleanRobotListPopup();
    void Purge();

    static void Describe(ComponentRecord<UIResourceSiteBubblePresenter>& record);

private:
    void LoadContents_Internal(const ResourceSiteBubbleContents& contents);
    void Refuse();
    Task<> ShowCleanRobotListAsync();
    // Looked up anew at each call and dereferenced at once, so the view has to sit on the same
    // object.
    UIResourceSiteBubbleView& View() const { return *Owner().GetComponent<UIResourceSiteBubbleView>(); }

    Framework::Alert* _alert = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    Framework::ItemIconRepo* _itemIcons = nullptr;

    // Empty before the first load and after Purge; WaitCleanAsync may be called only between the
    // two.
    std::optional<CompletionSource<bool>> _answer;
    ResourceSiteBubbleMode _mode{};
    bool _isCleanRobotAffordable = false;
    // Stands for the essence price or for the needed item, whichever was set last.
    bool _isPriceAffordable = false;
    OneFlow _robotList;
    Handle<SceneObject> _cleanRobotListPopup;
};

}
