/*
 * Shows a talent as an icon and opens its tooltip on a click. LoadContents remembers the talent
 * and level, and HandleOnClick passes them on, so the talent must outlive its use here.
 */
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"

#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Pipos/UIPerkPipoTalentInfoPresenter.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"

namespace Nimb::Framework {

void UIPerkTalentIcon::LoadContents(const PerkPipoTalentInfo* talentInfo, Level level) {
    _talentInfo = talentInfo;
    _level = level;
    // Without a talent the icon either disappears or shows the empty sprite, as _hideOnEmptyTalent
    // says.
    Owner().SetActive(talentInfo || !_hideOnEmptyTalent);
    if (talentInfo) {
        _iconImage->SetCataloguedSpriteAsync(talentInfo->Icon, Placeholder::Shown);
    } else if (!_hideOnEmptyTalent) {
        _iconImage->SetSprite(_emptyTalentIcon.Get());
    }
}

void UIPerkTalentIcon::HandleOnClick() {
    if (!_showTooltipOnClick || !_talentInfo || !_tooltipOpener) return;
    RectTransform& target = _tooltipTarget ? *_tooltipTarget : Owner().GetRectTransform();
    // The callback holds its own copies of the pointer and level and doesn't touch the icon, so a
    // later load doesn't change what this tooltip shows.
    _tooltipOpener->OpenByPivot<UIPipoTalentInfoTooltip>(
        "UITooltip_PerkTalentInfo", target,
        [talent = _talentInfo, level = _level](UIPipoTalentInfoTooltip* tooltip) {
            // The tooltip may be null, and then there is nothing to fill.
            if (tooltip) tooltip->LoadContents(*talent, level);
        },
        AutoHide::No);
}

void UIPerkTalentIcon::Describe(ComponentRecord<UIPerkTalentIcon>& record) {
    using Self = UIPerkTalentIcon;
    record.Fields<&Self::_iconImage>();
    record.Field<&Self::_tooltipTarget>().With(LeftOut{});
    record.Fields<&Self::_showTooltipOnClick, &Self::_hideOnEmptyTalent, &Self::_emptyTalentIcon>();
    record.Injects<&Self::_tooltipOpener>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIPerkTalentIcon> registeredUIPerkTalentIcon;
}

}
