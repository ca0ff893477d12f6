/*
 * Adds one letter to the player's mails, with text keys in place of texts and the rewards kept as
 * the JSON string that was given.
 */
#include "Server/Players/Letters.h"

#include <fmt/format.h>

#include "Engine/Core/Guid.h"
#include "Saves.pb.h"

namespace Nimb::Server {

using namespace Protocol;

void SendMail(Saves::Player& player, std::string_view name, std::string_view rewards, UtcTime now, MailKind kind) {
    // Cosmo writes for everybody. The first presets have the looks that players choose for themselves.
    constexpr int cosmo = 21;
    // Doubled braces print as single ones: for the name Gift, the sender becomes
    // {"TextKey":"Mail.Gift.Sender"}. The name is not escaped, so it must hold no quotes or
    // backslashes.
    const auto text = [&](std::string_view part) { return fmt::format(R"({{"TextKey":"Mail.{}.{}"}})", name, part); };
    ProtoMail& mail = *player.add_mails();
    mail.set_mailguid(Guid::New().ToString());
    mail.set_mailkind(kind == MailKind::Letter ? ProtoMail::NORMAL : ProtoMail::ADVERTISEMENT);
    mail.set_pipopresetkey(cosmo);
    mail.set_sender(text("Sender"));
    mail.set_body(text("Body"));
    mail.set_rewarditemsjsonstring(std::string(rewards));
    mail.set_sendunixtime(now.GetValue());
    mail.set_expireunixtime(now.AddDays(30).GetValue());
}

}
