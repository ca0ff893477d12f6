#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"
#include "Features/Dialogues/Script/DialogueFuncType.h"

namespace Nimb::Game {

using CommandArguments = std::vector<std::string>;

// An operation of a provider that carries out one command.
template <class Provider>
struct DialogueFunc {
    using Start = Task<> (Provider::*)(CommandArguments arguments);
    using Run = void (Provider::*)(const CommandArguments& arguments);

    DialogueFunc(DialogueFuncType funcType, Start start)
        : FuncType(funcType), Call([start](Provider& provider, CommandArguments arguments) {
              return (provider.*start)(std::move(arguments));
          }) {}
    DialogueFunc(DialogueFuncType funcType, Run run)
        : FuncType(funcType), Call([run](Provider& provider, const CommandArguments& arguments) {
              (provider.*run)(arguments);
              return Task<>();
          }) {}

    DialogueFuncType FuncType;
    std::function<Task<>(Provider& provider, CommandArguments arguments)> Call;
};

// Who carries out which command. A provider is a service that lists its operations:
//     static std::vector<DialogueFunc<SoundFuncProvider>> Funcs() {
//         return {{DialogueFuncType::Audio, &SoundFuncProvider::PlaySoundEffect}};
//     }
// It is made when the first of them is needed. While that fails, its commands do nothing.
class DialogueFuncRegistry : public Object {
public:
    using Func = std::function<Task<>(CommandArguments arguments)>;

    explicit DialogueFuncRegistry(Container& container) : _container(container) {}

    // The last provider of a command has it.
    template <class Provider>
    DialogueFuncRegistry& Register() {
        const auto provider = std::make_shared<Owned<Provider>>();
        for (const DialogueFunc<Provider>& func : Provider::Funcs()) {
            _funcs[func.FuncType] = [this, provider, call = func.Call](CommandArguments arguments) {
                if (!*provider) RunLogged([&] { *provider = _container.Instantiate<Provider>(); });
                return *provider ? call(**provider, std::move(arguments)) : Task<>();
            };
        }
        return *this;
    }
    // One that is there already, and lasts as long as this.
    template <class Provider>
    void Register(Provider& provider) {
        for (const DialogueFunc<Provider>& func : Provider::Funcs()) {
            _funcs[func.FuncType] = [&provider, call = func.Call](CommandArguments arguments) {
                return call(provider, std::move(arguments));
            };
        }
    }
    // Null when nobody carries it out.
    const Func* TryGet(DialogueFuncType funcType) const {
        const auto func = _funcs.find(funcType);
        return func == _funcs.end() ? nullptr : &func->second;
    }

private:
    Container& _container;
    std::map<DialogueFuncType, Func> _funcs;
};

// What a feature adds to every screen of a dialogue: its services, and who carries out its commands.
//     const RegisterDialoguePart cameras(&BindCameras);
struct RegisterDialoguePart {
    using Install = void (*)(Container& container, DialogueFuncRegistry& funcs);
    explicit RegisterDialoguePart(Install install);
    static const std::vector<Install>& All();
};

}
