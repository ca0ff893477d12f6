#pragma once

#include "Base/Time/Clock.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Pipeline/Links/Catalogue.h"
#include "Framework/Pipeline/Links/PipelineFactory.h"

// An action says how it shows a value, and enters the catalogue in its source file:
//     struct SetButtonInteractableActionDef : WidgetDef<Button, "Button"> {};
//     struct SetButtonInteractableAction : Action<SetButtonInteractableActionDef, bool> {
//         void Show(bool isInteractable) const { Def.Target->Interactable = isInteractable; }
//     };
//     const RegisterAction<SetButtonInteractableAction> setButtonInteractable;
// It may have OnConnect and OnDisconnect. By the latter its widget may be gone already.
namespace Nimb::Framework {

// The settings of most actions: the widget, under its name in authored views.
template <class Widget, FixedText Name>
struct WidgetDef : ActionDef {
    Handle<Widget> Target;
    static void Describe(auto& record) { record.Field(Name.characters, &WidgetDef::Target); }
};
// In seconds.
template <class Widget, FixedText Name>
struct TweenedWidgetDef : WidgetDef<Widget, Name> {
    float Duration = 0.6f;
    static void Describe(auto& record) {
        WidgetDef<Widget, Name>::Describe(record);
        record.Field("Duration", &TweenedWidgetDef::Duration);
    }
};

struct ActionServices {
    const IClock& Clock;
    const Data::TextRepo& TextRepo;
    const Data::TimeCurrencyTable& TimeCurrencyTable;
};

// Show takes each of the values.
template <class OwnDef, class... Value>
struct Action {
    using DefType = OwnDef;
    using Inputs = Types<Value...>;

    OwnDef Def;
    const ActionServices* Services = nullptr;
};

template <class T>
class ActionLink : public Entrances<ActionLink<T>, typename T::Inputs> {
public:
    ActionLink(const typename T::DefType& def, const ActionServices& services) {
        _action.Def = def;
        _action.Services = &services;
    }
    void Take(const auto& value) { _action.Show(value); }
    void OnConnect() override {
        if constexpr (requires { _action.OnConnect(); }) _action.OnConnect();
    }
    void OnDisconnect() override {
        if constexpr (requires { _action.OnDisconnect(); }) _action.OnDisconnect();
    }

private:
    T _action;
};

template <class T>
using RegisterAction = RegisterLink<ActionDef, IPipeEntrance<>, ActionServices, typename T::DefType, ActionLink<T>>;

class ActionFactory : public Object, public IActionFactory {
public:
    using Interfaces = Types<IActionFactory>;

    ActionFactory(const IClock& clock, const TextRepo& textRepo, const TimeCurrencyTable& timeCurrencyTable)
        : _services{clock, textRepo, timeCurrencyTable} {}

    std::unique_ptr<IPipeEntrance<>> Create(const ActionDef* actionDef) const override;

private:
    ActionServices _services;
};

}
