#include "Server/Players/Moments.h"

#include <google/protobuf/descriptor.h>

#include <algorithm>
#include <array>

#include "Saves.pb.h"

namespace Nimb::Server::Moments {

using namespace google::protobuf;

namespace {

// What belongs to the next day is written down a minute early.
constexpr Seconds tolerance{60};

// Rightly ahead. A deal that is bought again too early begins with the end of the first.
constexpr std::array<std::string_view, 6> ends{"BenefitExpireTime",  "CompleteTimeMilliSec", "ExpireTime",
                                               "ExpireTimeMilliSec", "ExpireUnixTime",       "PurchaseTimeMilliSec"};

// Messages name their times so: "LastGachaTime", "FirstDayMilliSec", "LastHelpSkip".
bool IsOfDeed(const FieldDescriptor& field) {
    const std::string_view name = field.name();
    const auto has = [&](std::string_view part) { return name.find(part) != std::string_view::npos; };
    return field.cpp_type() == FieldDescriptor::CPPTYPE_INT64 && !field.is_repeated() &&
           (has("Time") || has("MilliSec") || has("Last")) && std::ranges::find(ends, name) == ends.end();
}

void Settle(Message& message, UtcTime now) {
    const Reflection& reflection = *message.GetReflection();
    std::vector<const FieldDescriptor*> fields;
    reflection.ListFields(message, &fields);
    for (const FieldDescriptor* field : fields) {
        if (IsOfDeed(*field) && UtcTime(reflection.GetInt64(message, field)) > now + tolerance) {
            reflection.SetInt64(&message, field, now.GetValue());
        }
        if (field->cpp_type() != FieldDescriptor::CPPTYPE_MESSAGE || field->is_map()) continue;
        const bool isList = field->is_repeated();
        const int count = isList ? reflection.FieldSize(message, field) : 1;
        for (int i = 0; i < count; ++i) {
            Settle(isList ? *reflection.MutableRepeatedMessage(&message, field, i)
                          : *reflection.MutableMessage(&message, field),
                   now);
        }
    }
}

}

void LeaveTheFuture(Saves::Player& player, UtcTime now) {
    // Robots go on for as long as they would have.
    for (Protocol::ProtoCleanRobot& robot : *player.mutable_world()->mutable_cleanrobots()) {
        const Milliseconds ahead = UtcTime(robot.starttimemillisec()) - now;
        if (ahead > tolerance) robot.set_completetimemillisec(robot.completetimemillisec() - ahead.GetValue());
    }
    for (std::int64_t& time : *player.mutable_gifttimes()) time = std::min(time, now.GetValue());
    Settle(player, now);
}

}
