#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// The way to the pass looks better for those who bought it.
class UIVeskPassButtonPresenter : public Component {
public:
    void Construct(TransactionNotifier& notifier);
    void OnEnable() override { Show(); }
    void Show();
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIVeskPassButtonPresenter>& record);

private:
    Handle<SceneObject> _withoutPass, _withPass;
    const VeskPassRecord* _record = nullptr;
    Subscriptions _changes;
};

}
