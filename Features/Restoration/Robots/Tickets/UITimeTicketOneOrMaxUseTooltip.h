#pragma once

#include <functional>

#include "Base/Types/ShopKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Game {

// Offers to use one ticket, or as many as the work still takes.
class UITimeTicketOneOrMaxUseTooltip : public Component {
public:
    using OnClick = std::function<void(int count)>;

    void Init(OnClick onClick) { _onClick = std::move(onClick); }
    void LoadContents(Transform& parent, const FunctionalItemInfo& info, UtcTime completeTime, int ownedCount);
    // Null until it was loaded first.
    const FunctionalItemInfo* Info() const { return _info; }
    bool IsLoadedItem(FunctionalItemKey key) const;

    void OnDisable() override { _refresh.Cancel(); }
    void HandleOnClickOne() { _onClick(1); }
    void HandleOnClickMax() { _onClick(_maxCount); }
    static void Describe(ComponentRecord<UITimeTicketOneOrMaxUseTooltip>& record);

private:
    std::string Count(int count) const;
    // With each ticket's length that passes, one less is needed.
    void RefreshMaxCount();
    UtcTime GetMaxCountNextUpdateTime() const;

    Handle<UIText> _oneText;
    Handle<UIText> _maxText;
    Handle<SceneObject> _maxRoot;
    const TextRepo* _textRepo = nullptr;
    Scheduler* _scheduler = nullptr;

    OnClick _onClick;
    const FunctionalItemInfo* _info = nullptr;
    UtcTime _completeTime;
    int _maxCount = 0;
    int _ownedCount = 0;
    Framework::ScheduledCall _refresh;
};

}
