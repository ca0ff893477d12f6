#pragma once

#include <vector>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/ItemTypes.h"
#include "Base/Records/PlayMapPacked.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/Flags.h"
#include "Protocol/Fwd.h"

// The game and the server number the same things differently. What the other side does not know throws an
// ArgumentOutOfRangeException.
namespace Nimb::Protocol {

ProtoCurrencyType ToProtoCurrencyType(Base::CurrencyType currency);
Base::CurrencyType ToCurrencyType(ProtoCurrencyType currencyType);
ProtoTimeCurrencyType ToProtoTimeCurrencyType(Base::TimeCurrencyType currency);
Base::TimeCurrencyType ToTimeCurrencyType(ProtoTimeCurrencyType currencyType);

ProtoCreateMultiModePlayMapSource ToProto(Base::PlayMapCreateSource source);
// The argument is the GUID or the key of the map that is copied. Throws a FormatException for a broken GUID.
Base::PlayMapCreateSourceInfo FromProto(ProtoCreateMultiModePlayMapSource source, std::string_view argument);

// What to ask about other players.
enum class GetUserInfoReqKindFlag { User = 1, Mypo = 2, Address = 4, All = 7 };

ProtoGetUserInfoReqKind ToProtoGetUserInfoReqKind(GetUserInfoReqKindFlag kind);
std::vector<ProtoGetUserInfoReqKind> ToProtoGetUserInfoReqKindList(GetUserInfoReqKindFlag kinds);

Base::SocialLogSummary FromProto(const ProtoGetSocialLogSummaryRes& message);
Base::TotalSegmentInteractionCount FromProto(const ProtoGetUserTotalInteractionCountsRes& message);

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Protocol::GetUserInfoReqKindFlag> = true;
