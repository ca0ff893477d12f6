#pragma once

#include <string_view>

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Advertisements are watched before their reward is paid.
enum class MailKind { Letter, Advertisement };

// The texts are found by the name, in the player's language.
void SendMail(Saves::Player& player, std::string_view name, std::string_view rewards, UtcTime now,
              MailKind kind = MailKind::Letter);

}
