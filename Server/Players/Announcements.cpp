/*
 * Keeps one notice for all players in a single server setting. Show packs it as a serialized
 * message and encodes that in Base64, since settings hold text; Current decodes and parses it
 * again. An expired notice stays in the setting, and Current leaves it out by its end time.
 */
#include "Server/Players/Announcements.h"

#include "Data/Tables/SelfLocalizedText.h"
#include "Engine/Core/Base64.h"
#include "Engine/Records/Json.h"
#include "Protocol/Services/UserService.pb.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Announcements {

using namespace Protocol;

namespace {
constexpr const char* setting = "announcement";
}

void Show(PlayerStore& players, const std::string& text, UtcTime now, Seconds time) {
    ProtoRollingNotice notice;
    notice.set_noticeguid(Guid::New().ToString());
    // Whoever writes one text means it for all.
    notice.set_bodylocalestring(Json::Write(Data::SelfLocalizedText{{}, {{NimbLanguage::En, text}}}));
    notice.set_starttime(now.GetValue());
    notice.set_endtime(now.After(time).GetValue());
    notice.set_createdtime(now.GetValue());
    const std::string bytes = notice.SerializeAsString();
    players.ChangeSetting(setting, Base64::Encode({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()}));
}

ProtoGetRollingNoticesRes Current(PlayerStore& players, UtcTime now) {
    ProtoGetRollingNoticesRes answer;
    const auto bytes = Base64::Decode(players.Setting(setting, [] { return std::string(); }));
    ProtoRollingNotice notice;
    // The answer stays without notices when the bytes do not parse or the end is reached; an end
    // equal to now already counts as over.
    if (notice.ParseFromArray(bytes.data(), static_cast<int>(bytes.size())) && UtcTime(notice.endtime()) > now) {
        *answer.add_rollingnotices() = notice;
    }
    return answer;
}

}
