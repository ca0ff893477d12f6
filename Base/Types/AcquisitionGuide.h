#pragma once

#include <string>
#include <vector>

#include "Base/Types/Fwd.h"

namespace Nimb::Base {

enum class AcquisitionGuideType {
    // Also what a type that this client does not know is read as.
    Error_NotImplementedType,
    CashShopGroup,
    CashShopPeriodic,
    CashShopMembership,
    StaticBlockMachine,
    DynamicBlockMachine,
    StaticPipoGate,
    DynamicPipoGate,
    Building,
    CityRating,
    TimeCurrency,
    Event,
    PlaySquare,
};

// One place where players get a thing.
struct AcquisitionGuideEntry {
    AcquisitionGuideType Type = AcquisitionGuideType::Error_NotImplementedType;
    // Which shop, building or event; empty where the type says it all.
    std::string Value;

    std::string ToString() const;
    bool operator==(const AcquisitionGuideEntry&) const = default;
};

using AcquisitionGuide = std::vector<AcquisitionGuideEntry>;

}

namespace Nimb::Engine {

template <class T>
struct JsonForm;

// A list of the type's name and the value, if there is one.
template <>
struct JsonForm<Base::AcquisitionGuideEntry> {
    static void Read(JsonReader& reader, Base::AcquisitionGuideEntry& value);
    static void Write(JsonWriter& writer, const Base::AcquisitionGuideEntry& value);
};

}
