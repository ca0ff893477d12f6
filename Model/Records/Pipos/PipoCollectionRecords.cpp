/*
 * Turns server messages about collection books and first-collect rewards into tables looked up by
 * key. A set of books is loaded whole by its constructor, and Update then replaces single entries.
 */
#include "Model/Records/Pipos/PipoCollectionRecords.h"

#include "Protocol/Entities/Pipo.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

PipoCollectionRecord::PipoCollectionRecord(const Protocol::ProtoPipoCollectionBook& book)
    : Key(book.collectionkey()),
      HasReceivedCompleteReward(book.receivedcompletereward()),
      LastRewardReceivedLevel(book.rewardreceivedlevel()) {}

PipoCollectionRecordSet::PipoCollectionRecordSet(
    const Protocol::ProtoGetRewardReceivedPipoCollectionBookInfoRes& response) {
    for (const auto& book : response.pipocollectionbooklist()) {
        // Add throws for a key that is already there, so the message must name each book once.
        _dict.Add(PipoCollectionKey(book.collectionkey()), PipoCollectionRecord(book));
    }
}

void PipoCollectionRecordSet::Update(const PipoCollectionRecord& record) {
    // TryAdd leaves a stored record as it is and returns its place, so a known key needs the
    // assignment to take on the new values.
    const auto [place, added] = _dict.TryAdd(record.Key, record);
    if (!added) *place = record;
}

PipoFirstCollectRewardRecord::PipoFirstCollectRewardRecord(
    const Protocol::ProtoGetReceivablePipoFirstCollectRewardRes& response) {
    for (const int key : response.perkpipokeylist()) Add(PerkKey(key));
}

}
