#pragma once

#include <vector>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Engine/Rooms/SyncVariable.h"

namespace Nimb::Engine {

// Lets the owner's animator be followed by those of the others: they get its parameters and its triggers. An object
// without an animator, such as that of a server that shows nothing, just passes them on.
class NetworkAnimator : public NetworkBehaviour {
public:
    NetworkAnimator();

    // Here and at all others.
    void SetTrigger(AnimatorName trigger);

    void OnLateUpdate() override;

private:
    // Hears of triggers as changes of a list, and forgets them.
    class Triggers : public SyncCollection<std::int32_t, bool> {
    public:
        using SyncCollection::SyncCollection;
        void Raise(std::int32_t trigger) { Do({SyncOperation::Add, trigger}); }
        void WriteAll(WireWriter&) const override {}
        void ReadAll(WireReader&) override {}

    private:
        void Apply(const Change&) override {}
    };

    Animator* FindAnimator() const;
    void ShowTrigger(AnimatorName trigger) const;
    void Show(const std::vector<float>&, const std::vector<float>& values);

    // One for each parameter of the controller.
    SyncVariable<std::vector<float>> _values;
    Triggers _triggers{*this};
    Subscription _subscription;
};

}
