#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Rendering/Sprite.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Data {
struct PerkPipoTalentInfo;
}

namespace Nimb::Framework {

// What a Pipo is good at. A click tells more.
class UIPerkTalentIcon : public Component {
public:
    // The talent may be null.
    void LoadContents(const PerkPipoTalentInfo* talentInfo, Level level);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIPerkTalentIcon>& record);

private:
    Handle<UIElementImageAsync> _iconImage;
    // The icon itself when it is null.
    Handle<RectTransform> _tooltipTarget;
    bool _showTooltipOnClick = true;
    bool _hideOnEmptyTalent = false;
    Handle<Sprite> _emptyTalentIcon;
    Optional<UITooltipOpener> _tooltipOpener;
    const PerkPipoTalentInfo* _talentInfo = nullptr;
    Level _level;
};

}
