#pragma once

#include <memory>
#include <vector>

#include "Features/PlaySquare/Fwd.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Game {

// All maps that the square shows: the player's own ones, and those of others as long as it is open.
class TemporaryPlayMapInfoRecordSetRepo : public Object {
public:
    using Map = std::shared_ptr<PlayMapInfoRecord>;

    explicit TemporaryPlayMapInfoRecordSetRepo(Model::PlayMapInfoRecordSet& own) : _playMapInfoRecordSet(own) {}

    // Forgets those of others.
    void Clear() { _tempPlayMapInfoRecordSet.Clear(); }
    // Records that are there already stay, and are brought up to date.
    void AddOrUpdate(const Model::ProtoList<Protocol::ProtoMultiModePlayMapInfo>& maps);
    void AddOrUpdate(const PlayMapInfoRecord& map);

    // Null when there is none.
    Map Get(PlayMapGuid guid) const;
    std::vector<PlayMapGuid> GetNotExistsGuids(const std::vector<PlayMapGuid>& guids) const;
    // The server has it no more. Own maps stay as they are.
    void Delete(PlayMapGuid guid);

private:
    Model::PlayMapInfoRecordSet& _playMapInfoRecordSet;
    Model::PlayMapInfoRecordSet _tempPlayMapInfoRecordSet;
};

}
