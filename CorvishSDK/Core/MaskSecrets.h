#pragma once

#include <string>
#include <string_view>

namespace Nimb::CorvishSDK {

// Whether a member or header of that name holds what lets others act as the player or the game.
bool IsSecretName(std::string_view name);
// The same JSON with stars for all texts under such names, for the log.
std::string MaskSecrets(std::string_view json);

}
