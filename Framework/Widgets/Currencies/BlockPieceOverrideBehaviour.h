#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Shows for a while what the player would have left, in place of what he has.
class BlockPieceOverrideBehaviour : public Component {
public:
    void Override(const UIBlockPieceOverrideSignal& signal);
    // Only whoever began it may end it.
    void Release(const UIBlockPieceOverrideRestoreSignal& signal);
    void ReleaseAll();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<BlockPieceOverrideBehaviour>& record);

private:
    Handle<UIText> _originalText;
    Handle<UIText> _overrideText;
    SignalBus* _signalBus = nullptr;
    Handle<Object> _lastCaller;
    Tween _counting;
    Subscriptions _signals;
};

}
