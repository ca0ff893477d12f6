/*
 * Defines the records that the client keeps for blueprints: a common base, and a type for each way
 * in which a design reaches the player. Code can hold any of them as a BlueprintRecord and ask
 * Type() which it is. Constructors fill the fields from a message or a preset; after that the
 * fields are open to change, and the Update methods write some of them again.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Model/Records/Blueprints/BlueprintTypes.h"
#include "Model/Records/Players/UserSummaries.h"

// A blueprint is the design of an attraction, from which others can build it.
namespace Nimb::Model {

struct BlueprintRecord {
    BlueprintGuid Guid;
    Base::BuildingKey BuildingKey;
    std::string Name;
    // Stays at its default in item and preset records, whose constructors do not set it.
    Mid OriginMakerMid;
    UtcTime CreatedTime;
    int Grade = 0;
    // In metres.
    float MaxBlockHeight = 0;
    int LikeCount = 0;
    // The category of the magazine in which it stands.
    std::optional<BlueprintMagazineCategoryKey> CategoryKey;

    virtual ~BlueprintRecord() = default;
    virtual BlueprintType Type() const = 0;
    void UpdateGrade(int grade) { Grade = grade; }
    // Stores the name as it is, without the RichTextHelper::AsWritten step that names from
    // messages go through.
    void UpdateName(std::string name) { Name = std::move(name); }
};

// A copy that the player owns.
struct BlueprintItemRecord : BlueprintRecord {
    // Names this one copy, while Guid names the design.
    BlueprintItemGuid ItemGuid;
    Data::BlueprintSource BlueprintSource = Data::BlueprintSource::Normal;

    BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item, const Protocol::ProtoBlueprintSortingInfo& sorting);
    BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item, const Protocol::ProtoSimpleBlueprintInfo& info,
                        Data::BlueprintSource source);
    BlueprintItemRecord(BlueprintItemGuid itemGuid, const Protocol::ProtoSimpleBlueprintInfo& info);

    BlueprintType Type() const override { return BlueprintType::Item; }
    // Goes by the order of the enum: whatever has a higher value than Reward counts, so the place
    // of a new source there matters.
    bool IsOriginMakerHjw() const { return BlueprintSource > Data::BlueprintSource::Reward; }
    bool IsOriginMakerHjwPremium() const { return BlueprintSource == Data::BlueprintSource::HjwPremium; }
    bool IsOriginMakerHjwAndNotChaos() const {
        return IsOriginMakerHjw() && BlueprintSource != Data::BlueprintSource::NpcChaos;
    }

private:
    explicit BlueprintItemRecord(const Protocol::ProtoBlueprintItem& item);
};

// A design that a player offers to others.
struct PublishedBlueprintRecord : BlueprintRecord {
    // Set only from sale messages; the other constructors leave it at 0.
    int PurchasedCount = 0;
    // Read only from ProtoSimpleBlueprintInfo. Records made from anything else count as on sale.
    BlueprintState State = BlueprintState::OnSale;

    explicit PublishedBlueprintRecord(const Protocol::ProtoSaleBlueprintSimpleInfo& info);
    explicit PublishedBlueprintRecord(const Protocol::ProtoSimpleBlueprintInfo& info);

    BlueprintType Type() const override { return BlueprintType::Published; }
    void Update(const Protocol::ProtoSaleBlueprintSimpleInfo& info);

protected:
    // Lets the magazine types fill the fields themselves.
    PublishedBlueprintRecord() = default;
};

// A design that the player has found by its name.
struct SearchResultBlueprintRecord : PublishedBlueprintRecord {
    using PublishedBlueprintRecord::PublishedBlueprintRecord;

    BlueprintType Type() const override { return BlueprintType::SearchResult; }
};

// A design as the magazine shows it.
struct MagazineBlueprintRecord : PublishedBlueprintRecord {
    UserInfoRecord OriginMaker;

    MagazineBlueprintRecord(std::optional<BlueprintMagazineCategoryKey> category,
                            const Protocol::ProtoBlueprintRankInfo2& info, BlueprintType type, float maxBlockHeight);
    MagazineBlueprintRecord(std::optional<BlueprintMagazineCategoryKey> category,
                            const Protocol::ProtoCustomMagazineBlueprintInfo& info, BlueprintType type,
                            float maxBlockHeight);

    // One class serves several magazines, so the type is given at construction and not fixed as in
    // the other records.
    BlueprintType Type() const override { return _type; }

protected:
    explicit MagazineBlueprintRecord(BlueprintType type) : _type(type) {}

private:
    // Has no default, so each constructor must set it.
    BlueprintType _type;
};

// A design that comes with the game. It gets a new GUID each time.
struct PresetBlueprintRecord : MagazineBlueprintRecord {
    // Tells which preset this is, as Guid differs between two records of the same one.
    BlueprintPresetKey PresetKey;
    Data::BlueprintSource BlueprintSource;
    std::optional<BlockPiece> BlockPiecePrice;

    PresetBlueprintRecord(BlueprintMagazineCategoryKey category, const BlueprintPresetInfo& preset, std::string name,
                          float maxBlockHeight);
};

}
