#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Table.h"

// Players spend tickets to walk through other players' cities, where they meet Pipos and find boxes.
namespace Nimb::Data {

struct CityTourTutorialInfo {
    PerkKey TutorialPickupPerkPipo;

    static void Describe(Record<CityTourTutorialInfo>& record);
};

struct CityTourSettings {
    // Some of them stand in the city, only to talk.
    std::vector<VillageInteractionObjectKey> TalkOnlyPipo;
    // The server picks the cities and the price by the numbers.
    int OwnedPipoCountForModifyChance = 0;
    int CandidateVillageLikeCount = 0, CandidateVillageAttractionCount = 0, CandidateVillageAttractionArea = 0;
    int TicketCostConstant_k = 0, TicketCostConstant_a = 0, TicketCostConstant_b = 0;
    CityTourTutorialInfo Tutorial;

    static void Describe(Record<CityTourSettings>& record);
};

// In percent for each box.
struct CityTourRewardBoxInfo {
    std::vector<float> Platinum, Gold, Silver;

    static void Describe(Record<CityTourRewardBoxInfo>& record);
};

struct CityTourPipoChangeInfo {
    float Platinum = 0, Gold = 0;

    static void Describe(Record<CityTourPipoChangeInfo>& record);
};

struct CityTourRewardInfo {
    Ticket UsedTicketCount;
    int BoxCount = 0;
    CityTourRewardBoxInfo BoxChance;
    float PickupPipoAppearChance = 0;
    CityTourPipoChangeInfo PipoChance;
    float NotOwnedPipoAppearChance = 0;

    static void Describe(Record<CityTourRewardInfo>& record);
};

// Only knows the number of boxes, since the server draws what is in them.
class CityTourRewardTable {
public:
    using Row = CityTourRewardInfo;

    explicit CityTourRewardTable(const std::vector<CityTourRewardInfo>& rows);
    // 0 for a number of tickets that no tour takes.
    int GetBoxCount(Ticket usedTickets) const;

private:
    std::unordered_map<Ticket, int> _boxCounts;
};

enum class CityTourRewardTier { Silver, Gold, Platinum };

// What the boxes look like, always or for some time.
struct CityTourBoxDesignInfo {
    CityTourBoxDesignKey Key;
    AvailableDateTerm OverrideDateTerm;
    Dictionary<CityTourRewardTier, std::string> PlacedAsset, UIAsset;
    std::string IconAsset;

    static void Describe(Record<CityTourBoxDesignInfo>& record);
};

class CityTourBoxDesignTable : public SimpleKeyValueTable<CityTourBoxDesignTable, CityTourBoxDesignInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    // Null when there is neither a design for this time nor one for always.
    const CityTourBoxDesignInfo* GetCurrentInfo(UtcTime now) const;
    static CityTourBoxDesignInfo CreateErrorInfo(const CityTourBoxDesignKey& key) { return {.Key = key}; }
};

// Only the server uses these two.
struct CityTourBoxInfo {
    std::string Key;
    std::vector<Base::RewardTableKey> RewardTableKey;

    static void Describe(Record<CityTourBoxInfo>& record);
};

class CityTourBoxTable {
public:
    using Row = CityTourBoxInfo;
    explicit CityTourBoxTable(const std::vector<CityTourBoxInfo>&) {}
};

struct CityTourPickupPipoPoolInfo {
    PerkKey PerkPipoKey;

    static void Describe(Record<CityTourPickupPipoPoolInfo>& record);
};

class CityTourPickupPipoPoolTable {
public:
    using Row = CityTourPickupPipoPoolInfo;
    explicit CityTourPickupPipoPoolTable(const std::vector<CityTourPickupPipoPoolInfo>&) {}
};

}
