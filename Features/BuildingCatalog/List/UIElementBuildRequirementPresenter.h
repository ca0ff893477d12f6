/*
 * A small display for one requirement of a building, where the overload of LoadContents that is
 * called decides which sign appears and replaces the one before.
 */
#pragma once

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Types/Amounts.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// In a few signs, what a building still lacks.
class UIElementBuildRequirementPresenter : public Component {
public:
    void LoadContents(HappinessPoint current, HappinessPoint target);
    // Takes happiness as well. Types other than HappinessPoint and SpecialPerkCount show their
    // amount without an icon.
    void LoadContents(PlayEventType type, const PlayConditionProgress& progress);
    void LoadContents(Level level);
    void LoadContents(const CreatorGradeInfo& creatorGradeInfo);

    // "3/5", in the color when it is not enough.
    static std::string BuildAmountText(std::int64_t current, std::int64_t target, Color notEnoughColor);
    static void Describe(ComponentRecord<UIElementBuildRequirementPresenter>& record);

private:
    // Picks which of the level, grade and amount parts is active. None turns off all three, and
    // the icon too.
    enum class Sign { None, Level, CreatorGrade, Amount };
    void Show(Sign sign);
    void SetIcon(PlayEventType type);

    Handle<UIImage> _iconImage;
    Handle<UIText> _amountText;
    // Applies to amounts below their target, except perk counts.
    Color _notEnoughColor = Color::Red;
    Handle<Framework::UIElementRequireHomeLevel> _levelPresenter;
    Handle<UICreatorGradeIconPresenter> _creatorGradeIconPresenter;
    Handle<Sprite> _happinessPointIcon, _perkPipoIcon;
};

}
