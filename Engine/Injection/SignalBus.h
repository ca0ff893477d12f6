#pragma once

#include <memory>
#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Engine {

// What happens when a signal is fired that nobody has subscribed.
enum class WithoutSubscriber { Warns, IsSilent };

// Carries events between services that do not know each other. Each kind of signal is declared once, in the bus of the
// container that it belongs to, and is fired and heard from there and from all containers below.
class SignalBus : public Object {
public:
    explicit SignalBus(SignalBus* parent = nullptr) : _parent(parent) {}

    template <class Signal>
    void Declare(WithoutSubscriber withoutSubscriber = WithoutSubscriber::Warns) {
        auto channel = std::make_unique<Channel<Signal>>();
        channel->whenAlone = withoutSubscriber;
        _channels[KeyOf<Signal>()] = std::move(channel);
    }

    // Calls the subscribers at once, in their order. Throws an InvalidOperationException for an undeclared signal.
    template <class Signal>
    void Fire(const Signal& signal = Signal()) {
        Channel<Signal>& channel = Find<Signal>();
        if (!channel.event.HasListeners() && channel.whenAlone == WithoutSubscriber::Warns) Warn(TypeName<Signal>());
        channel.event(signal);
    }
    template <class Signal>
    Subscription Subscribe(std::function<void(const Signal&)> callback) {
        return Find<Signal>().event.Subscribe(std::move(callback));
    }
    // The event itself, to add and remove listeners by name.
    template <class Signal>
    Event<const Signal&>& On() {
        return Find<Signal>().event;
    }

private:
    struct AnyChannel {
        virtual ~AnyChannel() = default;
        WithoutSubscriber whenAlone = WithoutSubscriber::Warns;
    };
    template <class Signal>
    struct Channel : AnyChannel {
        Event<const Signal&> event;
    };

    template <class Signal>
    Channel<Signal>& Find() {
        return static_cast<Channel<Signal>&>(Find(KeyOf<Signal>(), TypeName<Signal>()));
    }
    AnyChannel& Find(TypeKey signal, const std::string& name);
    static void Warn(const std::string& name);

    SignalBus* _parent;
    std::unordered_map<TypeKey, std::unique_ptr<AnyChannel>> _channels;
};

}
