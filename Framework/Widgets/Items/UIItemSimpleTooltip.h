#pragma once

#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

namespace Nimb::Framework {

// Tells what an item is, and how long it is still good for.
class UIItemSimpleTooltip : public Component {
public:
    // The icon takes the place of the item's own.
    void LoadContents(const ItemKey& itemKey, Sprite* overrideIcon = nullptr);
    static void Describe(ComponentRecord<UIItemSimpleTooltip>& record);

private:
    enum class State { Ordinary, SeasonRunning, SeasonEnded };

    void SetState(State state);
    void ShowSeason(SeasonCurrencyKey key);

    Handle<UIContentsLoaderItemInfo> _itemInfoContentLoader;
    // That of the loader when it is missing.
    Handle<UIElementImageAsync> _icon;
    Handle<SimpleFSMController> _simpleFSMController;
    Handle<UIElementTimer> _seasonCurrencyTimer;
    const TextRepo* _textRepo = nullptr;
    const SeasonCurrencyTable* _seasonCurrencyTable = nullptr;
};

}
