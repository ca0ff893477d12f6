#pragma once

#include "Engine/Objects/Scene.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Game/Title/Fwd.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/NetworkServices.h"

namespace Nimb::Game {

// What the title hands to the main scene, which finds each part in its container.
struct Arrival {
    std::shared_ptr<NetworkServices> Services;
    std::shared_ptr<AssetBundlesForMainScene> AssetBundles;
    std::shared_ptr<LoginResult> Login;

    // The container keeps the parts for as long as it lives.
    void Bind(Container& container) const {
        container.BindValue(*this);
        container.BindSingle(*Services);
        container.BindSingle(*AssetBundles);
        container.BindSingle(*Login);
    }
};

}
