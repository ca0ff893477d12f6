#pragma once

#include <optional>

#include "Base/Types/ShopKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class UIElementImageAsync;
class UISeasonCurrencyIconPresenter;
}

namespace Nimb::Game {

// Says that a machine has blocks of some grades only.
class UISpecialBlockGachaGradeOnlyBadgePresenter : public Component {
public:
    // Hidden without an icon.
    void LoadContents(const std::string& icon);
    static void Describe(ComponentRecord<UISpecialBlockGachaGradeOnlyBadgePresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _image;
};

// Shows the mileage that a membership has added to a draw.
class UIMembershipBonusBlockMileageEffectPresenter : public Component {
public:
    // Hidden before.
    void LoadContents(const std::optional<SeasonCurrencyKey>& key, std::int64_t amount);
    Task<> WaitForEndAnimation();
    static void Describe(ComponentRecord<UIMembershipBonusBlockMileageEffectPresenter>& record);

private:
    Handle<Animator> _animator;
    Handle<Framework::UISeasonCurrencyIconPresenter> _seasonCurrencyIcon;
    Handle<UIText> _amountText;
};

}
