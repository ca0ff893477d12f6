#pragma once

#include <optional>
#include <string_view>

#include "Base/Records/PipoAppearance.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Model/Records/Fwd.h"

// Players and the looks of their Pipos.
namespace Nimb::Model {

Mid GetMid(const Protocol::ProtoSimpleUser& user);
Level GetLevel(const Protocol::ProtoSimpleUser& user);
Level GetVeskMasterLevel(const Protocol::ProtoSimpleUser& user);
SerialTag GetSerialTag(const Protocol::ProtoSimpleUser& user);
CreatorExp GetCreatorExp(const Protocol::ProtoSimpleUser& user);
CreatorGrade GetCreatorGrade(const Protocol::ProtoSimpleUser& user);
// None for an empty text, and for an unknown one, which is logged.
CreatorGrade GetCreatorGrade(std::string_view grade);

// Robots play to fill the world. Their ids tell them apart.
bool IsRobot(std::string_view mid);
inline bool IsRobot(Mid mid) { return IsRobot(mid.Text()); }
bool IsRobot(const Protocol::ProtoSimpleUser& user);
// By the owner.
bool IsRobot(const Protocol::ProtoVillageBase& village);

PipoCostumeAppearance Unmarshal(const Protocol::ProtoMypoAppearance& appearance);
std::optional<PipoCostumeAppearance> Unmarshal(const Protocol::ProtoUserMypo& mypo);
Protocol::ProtoMypoAppearance Marshal(const PipoCostumeAppearance& appearance);

// The appearance within another message, if that has one.
template <class Message>
std::optional<PipoCostumeAppearance> GetAppearance(const Message& message) {
    if (!message.has_mypoappearance()) return std::nullopt;
    return Unmarshal(message.mypoappearance());
}

}
