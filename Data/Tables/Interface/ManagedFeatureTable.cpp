/*
 * Reads features that can be locked and interprets their parameters by the type of the row. Each
 * of the two getters answers for one type and returns nothing for the other, without logging. A
 * hash at the end lets a ManagedFeature serve as a key.
 */
#include "Data/Tables/Interface/ManagedFeatureTable.h"

#include <algorithm>

namespace Nimb::Data {

namespace {

constexpr DebugLogger managedFeatureInfoLogger("ManagedFeatureInfo");

}

void ManagedFeatureInfo::Describe(Record<ManagedFeatureInfo>& record) {
    using Self = ManagedFeatureInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::FeatureType, &Self::Parameter>();
}

std::optional<std::string> ManagedFeatureInfo::TryGetSceneObjectId() const {
    if (FeatureType != ManagedFeatureType::SceneObject) return std::nullopt;
    if (!Parameter.empty()) return Parameter.front();
    managedFeatureInfoLogger.Error("ManagedFeature의 Parameter가 비어있습니다. 무시합니다. (" + Key.ToString() + ")");
    return std::nullopt;
}

std::optional<ManagedFeature> ManagedFeatureInfo::TryGetManagedFeature() const {
    if (FeatureType != ManagedFeatureType::Contents) return std::nullopt;
    // The test for emptiness guards front().
    const auto type = Parameter.empty() ? std::nullopt : ParseEnum<Base::FeatureType>(Parameter.front());
    if (!type) {
        managedFeatureInfoLogger.Error(
            "ManagedFeature의 타입이 Contents이지만 FeatureType으로 변환할 수 없습니다. 무시합니다. (" +
            Key.ToString() + ")");
        return std::nullopt;
    }
    ManagedFeature feature{*type, std::nullopt};
    // The first parameter was the feature itself, so the rest are its own: {"X", "a", "b"} leaves
    // {"a", "b"}. With nothing left, Parameter stays unset rather than becoming an empty list, and
    // the two don't compare equal.
    if (Parameter.size() > 1) feature.Parameter.emplace(Parameter.begin() + 1, Parameter.end());
    return feature;
}

ManagedFeatureKey ManagedFeatureTable::GetKeyByFeatureType(FeatureType featureType) const {
    const std::string name = EnumName(featureType);
    for (const ManagedFeatureInfo& row : Values()) {
        if (std::ranges::find(row.Parameter, name) != row.Parameter.end()) return row.Key;
    }
    return {};
}

const RegisterTable<ManagedFeatureTable> registeredManagedFeatureTable("ManagedFeature_Data");

}

std::size_t std::hash<Nimb::Data::ManagedFeature>::operator()(
    const Nimb::Data::ManagedFeature& feature) const noexcept {
    std::size_t hash = std::hash<Nimb::Base::FeatureType>()(feature.FeatureType);
    if (!feature.Parameter) return hash;
    // Multiplying by 31 at each step makes the order of parameters count, as it does in the
    // comparison.
    for (const std::string& parameter : *feature.Parameter) hash = hash * 31 + std::hash<std::string>()(parameter);
    return hash;
}
