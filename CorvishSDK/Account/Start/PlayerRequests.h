#pragma once

#include <functional>
#include <string>

// What the game may ask of the device, and the device of its player.
namespace Nimb::CorvishSDK {

namespace PermissionChecker {

bool HasPermission(const std::string& permission);
// A second request takes the place of one that has no answer yet.
void RequestPermission(const std::string& permission, std::function<void()> onAllow, std::function<void()> onDeny);

}

namespace StoreReview {

enum class Place { InGame, StorePage };

// Leads to the store's page when the device cannot ask for a review in the game.
void Init();
// The store decides whether it shows anything.
void OpenRequestReview(Place place);

}

namespace AppInstallChecker {

bool Check(const std::string& packageName);

}

}
