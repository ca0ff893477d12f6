#pragma once

#include "Base/Types/ShopKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class UIElementSameTextGroup;
}

namespace Nimb::Game {

// Celebrates a badge that the player has just won.
class UIBadgeRewardPopupPresenter : public Component {
public:
    // Throws an ArgumentOutOfRangeException for a badge without a known grade.
    void LoadContents(BadgeKey key);
    static void Describe(ComponentRecord<UIBadgeRewardPopupPresenter>& record);

private:
    Handle<Framework::UIElementSameTextGroup> _titleTextGroup;
    Handle<Framework::SimpleFSMController> _gradeFSMController;
    Handle<Framework::UIElementImageAsync> _iconImage;
    const BadgeItemTable* _badgeItemTable = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
