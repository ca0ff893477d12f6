/*
 * Declares the talent panel and the tooltip that holds one. Both load a talent at a level, but the
 * panel lets its caller choose how the item's tooltip opens, while the outer tooltip settles that
 * itself. The handles and colors are filled from a record and the services are injected; after
 * that, of the panel's own fields only the current talent changes from load to load.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Framework/Widgets/Tooltips/UITooltipBase.h"

namespace Nimb::Data {
struct PerkPipoTalentInfo;
}

namespace Nimb::Framework {

// OnClick shows a button for the item's tooltip; AtOnce hides the button and opens the tooltip
// shortly after loading. Talents without an item show neither.
enum class ShowItemTooltip { OnClick, AtOnce };

// Says what a Pipo is good at, and how much that brings at its level.
class UIPerkPipoTalentInfoPresenter : public Component {
public:
    void LoadContents(const PerkPipoTalentInfo& talentInfo, Level level, ShowItemTooltip showItemTooltip);
    // Ordinary Pipos have no talent.
    void LoadContentsForCitizen();
    void HandleOnClickItemTooltip();
    static void Describe(ComponentRecord<UIPerkPipoTalentInfoPresenter>& record);

private:
    std::string DescriptionOf(const PerkPipoTalentInfo& talentInfo, Level level) const;
    std::string RewardNameOf(const PerkPipoTalentInfo& talentInfo) const;
    Task<> OpenItemTooltipSoonAsync();

    Handle<UIPerkTalentIcon> _icon;
    Handle<UIText> _titleText;
    Handle<UIText> _descText;
    Handle<Button> _detailTooltipButton;
    Handle<RectTransform> _tooltipTarget;
    Handle<RectTransform> _tooltipSecondTarget;
    Handle<UIPipoLevelIconListPresenter> _levelIconListPresenter;
    // The theme's color holds unless the record gives another.
    Color _effectValueTextColor = Theme::Current().Primary;
    Color _effectRewardItemNameTextColor = Theme::Current().Accent;
    const TextRepo* _textRepo = nullptr;
    const ItemTable* _itemTable = nullptr;
    // May be empty, and then item tooltips don't open.
    Optional<UIItemSimpleTooltipOpener> _itemSimpleTooltipOpener;
    // Not owned. Null for citizens and before the first load.
    const PerkPipoTalentInfo* _talentInfo = nullptr;
};

class UIPipoTalentInfoTooltip : public UITooltipBase {
public:
    void LoadContents(const PerkPipoTalentInfo& talentInfo, Level level);
    static void Describe(ComponentRecord<UIPipoTalentInfoTooltip>& record);

private:
    Handle<UIPerkPipoTalentInfoPresenter> _talentInfoPresenter;
};

}
