#pragma once

#include <functional>
#include <tuple>
#include <typeindex>
#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Engine/Interface/Button.h"
#include "Engine/Records/Kinds.h"
#include "Framework/Pipeline/Sources/ISource.h"

namespace Nimb::Framework {

// Tells what a record holds at the moment, each value once. Its constructor says what there is:
//     Give<UserNamePlugDef>([this] { return _user.Name; });
class RecordSource : public ISource {
public:
    bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Disconnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;

protected:
    // Returns what goes on until the entrance is disconnected, if anything does.
    using Begin = std::function<Subscription(const PlugDef& plugDef, IPipeEntrance<>& entrance)>;

    // Of several forms of a value, the first one counts that the entrance takes.
    template <class Plug, class... GetValue>
    void Give(GetValue... getValue) {
        Add<Plug>([getValue...](const PlugDef&, IPipeEntrance<>& entrance) {
            if (!(TryPush(entrance, getValue) || ...)) {
                ThrowUnfitEntrance(entrance, typeid(FirstOf<std::invoke_result_t<GetValue>...>));
            }
            return Subscription();
        });
    }
    // Each click on the plug's button tells it.
    template <class Plug, class GetValue>
    void GiveOnClick(GetValue getValue) {
        Add<Plug>([getValue](const PlugDef& plugDef, IPipeEntrance<>& entrance) {
            auto& typed = EntranceFor<std::invoke_result_t<GetValue>>(entrance);
            return ListenToClicks(dynamic_cast<const Plug&>(plugDef).Button,
                                  [&typed, getValue] { typed.ProcessInput(getValue()); });
        });
    }
    template <class Plug>
    void Add(Begin begin) {
        _plugs[typeid(Plug)] = std::move(begin);
    }

private:
    template <class... Value>
    using FirstOf = std::tuple_element_t<0, std::tuple<Value...>>;

    template <class GetValue>
    static bool TryPush(IPipeEntrance<>& entrance, const GetValue& getValue) {
        auto* typed = dynamic_cast<IPipeEntrance<std::invoke_result_t<GetValue>>*>(&entrance);
        if (typed) typed->ProcessInput(getValue());
        return typed != nullptr;
    }
    static Subscription ListenToClicks(const Handle<Button>& button, std::function<void()> tell);

    std::unordered_map<std::type_index, Begin> _plugs;
    std::unordered_map<const IPipeEntrance<>*, Subscription> _connected;
};

// Names a button that tells something when it is clicked.
struct ButtonPlugDef : PlugDef {
    Handle<Engine::Button> Button;
    static void Describe(auto& record) { record.Field("Button", &ButtonPlugDef::Button); }
};

template <class... Plug>
struct RegisterPlugs : RegisterKind<PlugDef, Plug>... {};

}
