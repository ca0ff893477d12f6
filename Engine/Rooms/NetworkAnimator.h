#pragma once

#include <vector>

#include "Engine/Animation/AnimatorName.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Engine/Rooms/SyncVariable.h"

namespace Nimb::Engine {

// Lets the owner's animator be followed by those of the others: they get its parameters, its triggers, and the state of
// its first layer. An object without an animator, such as that of a server that shows nothing, just passes them on.
class NetworkAnimator : public NetworkBehaviour {
public:
    NetworkAnimator();

    // Here and at all others.
    void SetTrigger(AnimatorName trigger);

    void OnStartClient() override;
    void OnLateUpdate() override;

private:
    // What the first layer is at.
    struct Motion {
        std::int32_t State = 0;
        // Another one each time that the state begins anew.
        std::uint8_t Entry = 0;
        float Speed = 1;
        // Of a state that stands still, or is moved by hand.
        float Time = 0;

        bool operator==(const Motion&) const = default;
        template <class Wire>
        void Exchange(Wire& wire) {
            wire(State, Entry, Speed, Time);
        }
    };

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
    void ShowMotion(const Motion& before, const Motion& now);
    Motion Observe(const Animator& animator);

    // One for each parameter of the controller.
    SyncVariable<std::vector<float>> _values;
    Triggers _triggers{*this};
    SyncVariable<Motion> _motion;
    float _lastTime = 0;
    Subscription _subscription;
};

}
