#pragma once

#include <functional>
#include <string>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Unloads unused assets from time to time, as that is too slow for every screen that closes.
class ResourcesUnloadManager : public Object {
public:
    using Unload = std::function<Task<>()>;

    static ResourcesUnloadManager& Instance();
    explicit ResourcesUnloadManager(Unload unload) : _unload(std::move(unload)) {}

    // Both complete at once while it unloads already.
    Task<> UnloadUnusedAssetsAsync();
    // Only unloads when enough has come together. A closed screen weighs 1.
    Task<> ReserveUnloadUnusedAssetsAsync(int weight);
    std::string GetState() const;

private:
    Unload _unload;
    bool _unloading = false;
    int _reserveTotalWeight = 0;
};

}
