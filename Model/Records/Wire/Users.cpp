/*
 * Reads players from their messages, tells robots from people by the player id, and converts the
 * looks of a Pipo in both directions. All the robot checks end in the one that compares the
 * prefix. An appearance has keys for face and colours, read as they are, and costume items, each
 * of which may be missing. The presence of a field in the message carries that difference, so both
 * directions must respect it.
 */
#include "Model/Records/Wire/Users.h"

#include "Base/Types/Constants.h"
#include "Base/Types/EnumHelper.h"
#include "Protocol/Entities/SimpleUser.pb.h"
#include "Protocol/Entities/Village.pb.h"

namespace Nimb::Model {

Mid GetMid(const Protocol::ProtoSimpleUser& user) { return Mid(user.mid()); }
Level GetLevel(const Protocol::ProtoSimpleUser& user) { return Level(user.homelevel()); }
Level GetVeskMasterLevel(const Protocol::ProtoSimpleUser& user) { return Level(user.veskmasterlevel()); }
SerialTag GetSerialTag(const Protocol::ProtoSimpleUser& user) { return SerialTag(user.serialtag()); }
CreatorExp GetCreatorExp(const Protocol::ProtoSimpleUser& user) { return CreatorExp(user.creatorexp()); }
// The message holds the grade as text, so this picks the overload for texts below.
CreatorGrade GetCreatorGrade(const Protocol::ProtoSimpleUser& user) { return GetCreatorGrade(user.creatorgrade()); }

CreatorGrade GetCreatorGrade(std::string_view grade) {
    // An empty text is an ordinary case and skips the parser, so only a text that the parser does
    // not know is reported.
    return grade.empty() ? CreatorGrade::None : EnumHelper::ParseOrDefault(grade, CreatorGrade::None);
}

// Only the start of the id counts, and upper and lower case differ.
bool IsRobot(std::string_view mid) { return mid.starts_with(NimbCommon::General::PREFIX_ROBOT_MID); }
bool IsRobot(const Protocol::ProtoSimpleUser& user) { return IsRobot(user.mid()); }
bool IsRobot(const Protocol::ProtoVillageBase& village) { return IsRobot(village.ownermid()); }

PipoCostumeAppearance Unmarshal(const Protocol::ProtoMypoAppearance& appearance) {
    // Asks for the presence of the field and not for a key of 0, so an item that is not worn stays
    // empty instead of becoming an item with the key 0.
    const auto item = [](bool isWorn, int key) {
        return isWorn ? OptionalCostumeItemKey(CostumeItemKey(key)) : OptionalCostumeItemKey();
    };
    // Designated initializers must follow the order in which the struct declares its fields, so a
    // new key has to go in at its place there.
    return {.SkinColorFashionKey = PipoFashionKey(appearance.skincolorfashionkey()),
            .HairColorFashionKey = PipoFashionKey(appearance.haircolorfashionkey()),
            .EyebrowFashionKey = PipoFashionKey(appearance.eyebrowfashionkey()),
            .EyeFashionKey = PipoFashionKey(appearance.eyefashionkey()),
            .MouthFashionKey = PipoFashionKey(appearance.mouthfashionkey()),
            .HairItemKey = item(appearance.has_hairitemkey(), appearance.hairitemkey()),
            .TopItemKey = item(appearance.has_topitemkey(), appearance.topitemkey()),
            .BottomItemKey = item(appearance.has_bottomitemkey(), appearance.bottomitemkey()),
            .AccFaceItemKey = item(appearance.has_accfaceitemkey(), appearance.accfaceitemkey()),
            .AccBreastItemKey = item(appearance.has_accbreastitemkey(), appearance.accbreastitemkey()),
            .AccWaistItemKey = item(appearance.has_accwaistitemkey(), appearance.accwaistitemkey()),
            .CoatItemKey = item(appearance.has_coatitemkey(), appearance.coatitemkey())};
}

// This does not call itself: GetAppearance checks for the inner message and hands it to the
// overload for ProtoMypoAppearance.
std::optional<PipoCostumeAppearance> Unmarshal(const Protocol::ProtoUserMypo& mypo) { return GetAppearance(mypo); }

Protocol::ProtoMypoAppearance Marshal(const PipoCostumeAppearance& appearance) {
    Protocol::ProtoMypoAppearance message;
    // The two colours are written without a check, while the keys below are left out when they
    // have no value.
    message.set_skincolorfashionkey(appearance.SkinColorFashionKey.GetValue());
    message.set_haircolorfashionkey(appearance.HairColorFashionKey.GetValue());
    // Takes the setter as a pointer to a member, so one check serves all the optional keys.
    const auto set = [&](const auto& key, void (Protocol::ProtoMypoAppearance::*setter)(int)) {
        // An untouched field stays absent in the fresh message. For a costume item, Unmarshal then
        // finds has_...() false and gives back an empty key.
        if (key.HasValue()) (message.*setter)(key.Value().GetValue());
    };
    set(appearance.EyebrowFashionKey, &Protocol::ProtoMypoAppearance::set_eyebrowfashionkey);
    set(appearance.EyeFashionKey, &Protocol::ProtoMypoAppearance::set_eyefashionkey);
    set(appearance.MouthFashionKey, &Protocol::ProtoMypoAppearance::set_mouthfashionkey);
    set(appearance.HairItemKey, &Protocol::ProtoMypoAppearance::set_hairitemkey);
    set(appearance.TopItemKey, &Protocol::ProtoMypoAppearance::set_topitemkey);
    set(appearance.BottomItemKey, &Protocol::ProtoMypoAppearance::set_bottomitemkey);
    set(appearance.AccFaceItemKey, &Protocol::ProtoMypoAppearance::set_accfaceitemkey);
    set(appearance.AccBreastItemKey, &Protocol::ProtoMypoAppearance::set_accbreastitemkey);
    set(appearance.AccWaistItemKey, &Protocol::ProtoMypoAppearance::set_accwaistitemkey);
    set(appearance.CoatItemKey, &Protocol::ProtoMypoAppearance::set_coatitemkey);
    return message;
}

}
