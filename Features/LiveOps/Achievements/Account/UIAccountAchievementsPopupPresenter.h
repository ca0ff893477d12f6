/*
 * Declares the popup that presents one achievement, and the opener that brings it up. Callers can
 * depend on the interface alone, while the implementation holds the popup system and hands the
 * achievement to the presenter.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Framework {
// Declarations are enough here, as this header uses both classes just through pointers and
// references.
class PanelOpener;
class PopupOpener;
}

namespace Nimb::Game {

// Tells the player of an achievement. A tap leads to all of them.
class UIAccountAchievementsPopupPresenter : public Component {
public:
    void LoadContents(const AchievementAccountInfo& achievement);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIAccountAchievementsPopupPresenter>& record);

private:
    // Static because it continues after the popup has closed, when members such as _panelOpener
    // may be gone.
    static Task<> OpenAllAsync(Framework::PanelOpener& panels, Task<> closed);

    Handle<SlicedFilledImage> _gauge;
    Handle<UIText> _gaugeText, _descriptionText;
    Handle<Framework::UIContentsLoaderItemInfo> _reward;
    // These pointers are null until injection has run, and LoadContents dereferences them without
    // a test, so it has to come later.
    const AchievementGroupProgressChecker* _progressChecker = nullptr;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
};

struct IAccountAchievementsToastOpener {
    virtual ~IAccountAchievementsToastOpener() = default;
    // The row has to stay.
    virtual Task<> OpenAsync(const AchievementAccountInfo& achievement) = 0;
};

class AccountAchievementsToastOpener : public Object, public IAccountAchievementsToastOpener {
public:
    using Interfaces = Types<IAccountAchievementsToastOpener>;

    explicit AccountAchievementsToastOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    Task<> OpenAsync(const AchievementAccountInfo& achievement) override;

private:
    // Not owned: the popup opener has to outlive this object.
    Framework::PopupOpener& _popupOpener;
};

}
