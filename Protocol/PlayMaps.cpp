/*
 * Converts a whole play map between the game's packed records and the protocol message, and
 * between those and bytes. Packing and Unpacking mirror each other, with one overload per type,
 * and call themselves downwards from scenes to rule sets, rules, actions and their parameters. A
 * field added to one has to be added to the other, or it gets lost on the way. Required parts go
 * through Present, so a gap throws instead of turning into a default value.
 */
#include "Protocol/PlayMaps.h"

#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"
#include "Protocol/Coordinates.h"
#include "Protocol/Entities/MultiMode.pb.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

using google::protobuf::RepeatedField;
using google::protobuf::RepeatedPtrField;

// For records on their way out, where a missing part is the mistake of whoever built the map,
// hence another exception than for received data. The reference points into the optional and lives
// no longer than the record.
template <class T>
const T& Present(const std::optional<T>& part) {
    if (part) return *part;
    throw MissingObjectException("The play map lacks a " + TypeName<T>() + ".");
}
// For received messages. The getter of an absent part returns a default message, so only the has_
// function can tell that it is missing, and callers pass its answer along.
template <class T>
const T& Present(bool isPresent, const T& part) {
    if (isPresent) return part;
    throw FormatException("The play map lacks a " + TypeName<T>() + ".");
}

// A class, so that the lists can name what converts their elements before it is there.
struct Packing {
    // Converts any list whose element type has an overload in this class, so a new record type
    // needs only its own overload to work in lists.
    template <class Record>
    static auto ToProto(const std::vector<Record>& records) {
        // The call inside decltype is never evaluated; it only picks the message type. So
        // records[0] does no harm when the list is empty.
        RepeatedPtrField<decltype(ToProto(records[0]))> messages;
        // Reserves once for all elements instead of growing step by step.
        messages.Reserve(static_cast<int>(records.size()));
        for (const Record& record : records) *messages.Add() = ToProto(record);
        return messages;
    }
    static RepeatedPtrField<std::string> ToProto(const PlayRuleParameter& texts) {
        return {texts.begin(), texts.end()};
    }
    // The template above would match a vector of int equally well and then look for a conversion
    // of a single int. An overload that is no template wins the tie.
    static RepeatedField<int> ToProto(const std::vector<int>& numbers) { return {numbers.begin(), numbers.end()}; }

    static ProtoVector3 ToProto(const Vector3& vector) {
        ProtoVector3 message;
        message.set_x(vector.x);
        message.set_y(vector.y);
        message.set_z(vector.z);
        return message;
    }
    static ProtoQuaternion ToProto(const Quaternion& rotation) {
        ProtoQuaternion message;
        message.set_x(rotation.x);
        message.set_y(rotation.y);
        message.set_z(rotation.z);
        message.set_w(rotation.w);
        return message;
    }
    static ProtoMultiModePlayConstant ToProto(const PlayConstantPacked& constant) {
        ProtoMultiModePlayConstant message;
        // Keys are typed in the game but travel as their bare values. Unpacking wraps them again
        // in the same key type.
        message.set_constid(constant.ConstId.GetValue());
        message.set_name(constant.Name);
        message.set_consttype(constant.ConstType);
        message.set_content(constant.Content);
        return message;
    }
    static ProtoMultiModePlayCondition ToProto(const PlayRuleConditionPacked& condition) {
        ProtoMultiModePlayCondition message;
        // The condition's type travels in the field called actiontype, and Unpacking reads it from
        // there.
        message.set_actiontype(condition.ConditionType);
        *message.mutable_parameters() = ToProto(condition.Parameters);
        return message;
    }
    static ProtoMultiModePlayAction ToProto(const PlayRuleActionPacked& action) {
        ProtoMultiModePlayAction message;
        message.set_actionid(action.ActionId);
        message.set_actiontype(action.ActionType);
        *message.mutable_parameters() = ToProto(action.Parameters);
        *message.mutable_sequence() = ToProto(action.Sequence);
        return message;
    }
    // The condition is optional in the record but required here: a rule without one throws a
    // MissingObjectException, which stops the packing of the whole map. Empty lists are fine.
    static ProtoMultiModePlayRule ToProto(const PlayRulePacked& rule) {
        ProtoMultiModePlayRule message;
        *message.mutable_condition() = ToProto(Present(rule.Condition));
        *message.mutable_sequence() = ToProto(rule.Sequence);
        *message.mutable_allactions() = ToProto(rule.AllActions);
        return message;
    }
    static ProtoMultiModePlayRuleSet ToProto(const PlayRuleSetPacked& ruleSet) {
        ProtoMultiModePlayRuleSet message;
        *message.mutable_rules() = ToProto(ruleSet.Rules);
        *message.mutable_constants() = ToProto(ruleSet.Constants);
        return message;
    }
    // Like a scene, a stock must have a rule set, though that set may hold no rules and no
    // constants.
    static ProtoMultiModePlayStock ToProto(const PlayPropStockPacked& stock) {
        ProtoMultiModePlayStock message;
        message.set_stockid(stock.StockId.GetValue());
        message.set_name(stock.Name);
        message.set_objecttype(stock.ObjectType);
        message.set_objectappearance(stock.ObjectAppearance);
        *message.mutable_ruleset() = ToProto(Present(stock.RuleSet));
        return message;
    }
    // The instance refers to its stock by key only. Whether a stock with that key exists is not
    // checked here.
    static ProtoMultiModePlayInstance ToProto(const PlayPropInstancePacked& instance) {
        ProtoMultiModePlayInstance message;
        message.set_instanceid(instance.InstanceId.GetValue());
        message.set_stockid(instance.StockId.GetValue());
        *message.mutable_position() = ToProto(instance.Position);
        *message.mutable_rotation() = ToProto(instance.Rotation);
        *message.mutable_scale() = ToProto(instance.Scale);
        message.set_name(instance.Name);
        *message.mutable_constants() = ToProto(instance.Constants);
        return message;
    }
    // Stocks and instances are stored side by side in the scene, linked through the stock's key.
    static ProtoMultiModePlayScene ToProto(const PlayScenePacked& scene) {
        ProtoMultiModePlayScene message;
        *message.mutable_ruleset() = ToProto(Present(scene.RuleSet));
        *message.mutable_stocks() = ToProto(scene.Stocks);
        *message.mutable_instances() = ToProto(scene.Instances);
        return message;
    }
    static ProtoMultiModeGlobalVariable ToProto(const PlayRuleGlobalVariablePacked& variable) {
        ProtoMultiModeGlobalVariable message;
        message.set_variableid(variable.VariableId.GetValue());
        message.set_name(variable.Name);
        message.set_type(variable.Type);
        return message;
    }
    static ProtoMultiModePlayerScore ToProto(const PlayRulePlayerScorePacked& score) {
        ProtoMultiModePlayerScore message;
        message.set_scoreid(score.ScoreId.GetValue());
        message.set_name(score.Name);
        message.set_type(score.Type);
        return message;
    }
    static ProtoMultiModePlayEvent ToProto(const PlayRuleEventPacked& event) {
        ProtoMultiModePlayEvent message;
        message.set_eventid(event.EventId.GetValue());
        message.set_name(event.Name);
        message.set_type(event.Type);
        return message;
    }
    static ProtoMultiModePlaySetting ToProto(const PlayMapSettingPacked& setting) {
        ProtoMultiModePlaySetting message;
        // This key travels as text, unlike the others. Unpacking builds it from that text again,
        // so ToString has to give a form that the constructor of PlaySettingKey accepts.
        message.set_settingkey(setting.SettingKey.ToString());
        message.set_value(setting.Value);
        return message;
    }
};

struct Unpacking {
    template <class Message>
    static auto FromProto(const RepeatedPtrField<Message>& messages) {
        // As in Packing, decltype only derives the record type from the matching overload and
        // evaluates nothing.
        std::vector<decltype(FromProto(messages[0]))> records;
        records.reserve(static_cast<std::size_t>(messages.size()));
        for (const Message& message : messages) records.push_back(FromProto(message));
        return records;
    }
    static PlayRuleParameter FromProto(const RepeatedPtrField<std::string>& texts) {
        return {texts.begin(), texts.end()};
    }
    // Preferred for plain numbers, which protobuf keeps in a RepeatedField and not in the
    // RepeatedPtrField that the template takes.
    static std::vector<int> FromProto(const RepeatedField<int>& numbers) { return {numbers.begin(), numbers.end()}; }

    static Vector3 FromProto(const ProtoVector3& message) { return {message.x(), message.y(), message.z()}; }
    static Quaternion FromProto(const ProtoQuaternion& message) {
        // The components are given by position, with w last.
        return {message.x(), message.y(), message.z(), message.w()};
    }
    // The ground's z becomes the vector's y, so chunk x 3, z -2 turns into (3, -2). ToProto for
    // the map below does the reverse.
    static Vector2Int FromProto(const ProtoChunkCoord2& message) { return {message.x(), message.z()}; }

    static PlayConstantPacked FromProto(const ProtoMultiModePlayConstant& message) {
        // Filled by position, so the order must follow the fields of the record. Swapping
        // neighbours of the same type would still compile.
        return {ConstantKey(message.constid()), message.name(), message.consttype(), message.content()};
    }
    static PlayRuleConditionPacked FromProto(const ProtoMultiModePlayCondition& message) {
        return {message.actiontype(), FromProto(message.parameters())};
    }
    static PlayRuleActionPacked FromProto(const ProtoMultiModePlayAction& message) {
        return {message.actionid(), message.actiontype(), FromProto(message.parameters()),
                FromProto(message.sequence())};
    }
    static PlayRulePacked FromProto(const ProtoMultiModePlayRule& message) {
        // Present runs before the conversion, so a missing condition throws a FormatException and
        // never becomes an empty condition.
        return {FromProto(Present(message.has_condition(), message.condition())), FromProto(message.sequence()),
                FromProto(message.allactions())};
    }
    static PlayRuleSetPacked FromProto(const ProtoMultiModePlayRuleSet& message) {
        return {FromProto(message.rules()), FromProto(message.constants())};
    }
    static PlayPropStockPacked FromProto(const ProtoMultiModePlayStock& message) {
        return {PlayStockKey(message.stockid()), message.name(), message.objecttype(), message.objectappearance(),
                FromProto(Present(message.has_ruleset(), message.ruleset()))};
    }
    static PlayPropInstancePacked FromProto(const ProtoMultiModePlayInstance& message) {
        // Fields are named here because position and scale share a type and could be mixed up
        // unnoticed. All three parts of the placement are required; an absent scale would
        // otherwise read as zero.
        return {.InstanceId = PlayInstanceKey(message.instanceid()),
                .Name = message.name(),
                .StockId = PlayStockKey(message.stockid()),
                .Position = FromProto(Present(message.has_position(), message.position())),
                .Scale = FromProto(Present(message.has_scale(), message.scale())),
                .Rotation = FromProto(Present(message.has_rotation(), message.rotation())),
                .Constants = FromProto(message.constants())};
    }
    static PlayScenePacked FromProto(const ProtoMultiModePlayScene& message) {
        // One damaged rule or instance anywhere below makes the whole scene fail, as nothing here
        // catches the exception.
        return {FromProto(Present(message.has_ruleset(), message.ruleset())), FromProto(message.stocks()),
                FromProto(message.instances())};
    }
    static PlayRuleGlobalVariablePacked FromProto(const ProtoMultiModeGlobalVariable& message) {
        return {GlobalVariableKey(message.variableid()), message.name(), message.type()};
    }
    static PlayRulePlayerScorePacked FromProto(const ProtoMultiModePlayerScore& message) {
        return {PlayerScoreKey(message.scoreid()), message.name(), message.type()};
    }
    static PlayRuleEventPacked FromProto(const ProtoMultiModePlayEvent& message) {
        return {PlayEventKey(message.eventid()), message.name(), message.type()};
    }
    static PlayMapSettingPacked FromProto(const ProtoMultiModePlaySetting& message) {
        return {PlaySettingKey(message.settingkey()), message.value()};
    }
};

}

// The entry point for packing. The two corner chunks become one rectangle, with the y of each
// vector stored as z; everything else is handed to the list conversions.
ProtoMultiModePlayMapRule ToProto(const PlayMapPacked& map) {
    ProtoMultiModePlayMapRule message;
    *message.mutable_chunkrect() = Make<ProtoChunkRect>(Make<ProtoChunkCoord2>(map.MinChunk2.x, map.MinChunk2.y),
                                                        Make<ProtoChunkCoord2>(map.MaxChunk2.x, map.MaxChunk2.y));
    *message.mutable_scenes() = Packing::ToProto(map.Scenes);
    *message.mutable_globalvariables() = Packing::ToProto(map.GlobalVariables);
    *message.mutable_playerscores() = Packing::ToProto(map.PlayerScores);
    *message.mutable_events() = Packing::ToProto(map.Events);
    *message.mutable_settings() = Packing::ToProto(map.Settings);
    return message;
}

PlayMapPacked FromProto(const ProtoMultiModePlayMapRule& message) {
    // Presence is checked on two levels, first the rectangle and then each corner. Otherwise a map
    // without bounds would quietly get chunk 0, 0 as its corner.
    const ProtoChunkRect& rect = Present(message.has_chunkrect(), message.chunkrect());
    return {.MinChunk2 = Unpacking::FromProto(Present(rect.has_min(), rect.min())),
            .MaxChunk2 = Unpacking::FromProto(Present(rect.has_max(), rect.max())),
            .Scenes = Unpacking::FromProto(message.scenes()),
            .GlobalVariables = Unpacking::FromProto(message.globalvariables()),
            .PlayerScores = Unpacking::FromProto(message.playerscores()),
            .Events = Unpacking::FromProto(message.events()),
            .Settings = Unpacking::FromProto(message.settings())};
}

// Throws a MissingObjectException, as ToProto does, when the map lacks a required part.
std::string ToBytes(const PlayMapPacked& map) { return ToProto(map).SerializeAsString(); }

PlayMapPacked ToPlayMap(std::string_view bytes) {
    ProtoMultiModePlayMapRule message;
    // Successful parsing only shows that the bytes are well formed; FromProto then checks the
    // required parts. Empty input therefore ends in a FormatException too, at the latest because
    // of the missing chunk rectangle.
    if (message.ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) return FromProto(message);
    throw FormatException("The bytes are no play map.");
}

}
