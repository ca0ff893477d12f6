#pragma once

#include <optional>

#include "Base/Types/FeatureType.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A feature of the game, in some cases only a part of it.
struct ManagedFeature {
    Base::FeatureType FeatureType{};
    std::optional<std::vector<std::string>> Parameter;

    bool operator==(const ManagedFeature&) const = default;
};

enum class ManagedFeatureType { SceneObject, Contents };

// What stays locked until the player has earned it.
struct ManagedFeatureInfo {
    ManagedFeatureKey Key;
    ManagedFeatureType FeatureType = ManagedFeatureType::SceneObject;
    // The identifier of the scene object, or the name of the feature and its own parameters.
    std::vector<std::string> Parameter;

    // Both log a row that is of the type and yet lacks it.
    std::optional<std::string> TryGetSceneObjectId() const;
    std::optional<ManagedFeature> TryGetManagedFeature() const;
    static void Describe(Record<ManagedFeatureInfo>& record);
};

class ManagedFeatureTable : public SimpleKeyValueTable<ManagedFeatureTable, ManagedFeatureInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // The first that names the feature anywhere among its parameters, or the empty key.
    ManagedFeatureKey GetKeyByFeatureType(FeatureType featureType) const;
};

}

template <>
struct std::hash<Nimb::Data::ManagedFeature> {
    std::size_t operator()(const Nimb::Data::ManagedFeature& feature) const noexcept;
};
