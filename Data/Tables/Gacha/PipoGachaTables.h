/*
 * Defines the rows and keyed tables behind three keys of a gate: its groups of Pipos, its price
 * and its weights by grade. The rows hold data and do no drawing; PipoGachaChances joins groups
 * and weights into a list of chances.
 */
#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Table.h"

// What the gates refer to.
namespace Nimb::Data {

// Offers the Pipos of a collection.
struct PipoGachaPipoGroupInfo {
    PipoGachaGroupKey Key;
    std::string BackgroundAsset;
    // The group names no Pipos itself. They are read from the collection, so a change there also
    // changes what the gates offer.
    PipoCollectionKey CollectionKey;

    static void Describe(Record<PipoGachaPipoGroupInfo>& record);
};

class PipoGachaPipoGroupTable : public SimpleKeyValueTable<PipoGachaPipoGroupTable, PipoGachaPipoGroupInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// The items of one entry form one reward group and belong together, whereas the entries of a price
// are alternatives.
struct PipoGachaPriceItem {
    RewardItems PriceItems;

    RewardGroup ToRewardGroup() const { return PriceItems.ToRewardGroup(); }
    static void Describe(Record<PipoGachaPriceItem>& record);
};

struct PipoGachaPriceInfo {
    PipoGachaPriceKey Key;
    // The player pays any one of them.
    std::vector<PipoGachaPriceItem> GachaPrice;

    static void Describe(Record<PipoGachaPriceInfo>& record);
};

class PipoGachaPriceTable : public SimpleKeyValueTable<PipoGachaPriceTable, PipoGachaPriceInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// How likely each grade is. The server draws.
struct PipoGachaWeightInfo {
    PipoGachaWeightKey Key;
    // Factors rather than percentages, so they need not add up to 100. Each multiplies the weight
    // that a Pipo has of its own.
    int MasterWeight = 0, ExpertWeight = 0, CitizenWeight = 0;

    static void Describe(Record<PipoGachaWeightInfo>& record);
};

class PipoGachaWeightTable : public SimpleKeyValueTable<PipoGachaWeightTable, PipoGachaWeightInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

}
