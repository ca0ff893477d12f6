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
    _tooltipOpener->OpenByPivot<UIPipoTalentInfoTooltip>(
        "UITooltip_PerkTalentInfo", target,
        [talent = _talentInfo, level = _level](UIPipoTalentInfoTooltip* tooltip) {
            if (tooltip) tooltip->LoadContents(*talent, level);
        },
        AutoHide::No);
}

void UIPerkTalentIcon::Describe(ComponentRecord<UIPerkTalentIcon>& record) {
    record.Field<&UIPerkTalentIcon::_iconImage>();
    record.Field<&UIPerkTalentIcon::_tooltipTarget>().With(LeftOut{});
    record.Field<&UIPerkTalentIcon::_showTooltipOnClick>();
    record.Field<&UIPerkTalentIcon::_hideOnEmptyTalent>();
    record.Field<&UIPerkTalentIcon::_emptyTalentIcon>();
    record.Inject(&UIPerkTalentIcon::_tooltipOpener);
    record.Operation("HandleOnClick", &UIPerkTalentIcon::HandleOnClick);
}

namespace {
const RegisterComponent<UIPerkTalentIcon> registeredUIPerkTalentIcon;
}

}
