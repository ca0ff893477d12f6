#pragma once

#include <functional>

#include "Base/Records/PipoAppearance.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

// Saves how the player's own Pipo looks, also when the wardrobe is closed by then.
class MypoAppearanceSaver : public Object {
public:
    MypoAppearanceSaver(Network::IMypoApi& mypoApi, Transactor& transactor, Framework::Alert& alert)
        : _mypoApi(mypoApi), _transactor(transactor), _alert(alert) {}

    Task<> SaveAsync(PipoCostumeAppearance appearance, std::function<void()> onSaved) {
        return _saving = RunAsync(std::move(appearance), std::move(onSaved));
    }
    // Until nothing is being saved any more.
    Task<> WaitAsync() const { return _saving; }

private:
    Task<> RunAsync(PipoCostumeAppearance appearance, std::function<void()> onSaved);

    Network::IMypoApi& _mypoApi;
    Transactor& _transactor;
    Framework::Alert& _alert;
    Task<> _saving;
};

}
