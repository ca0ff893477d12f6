#pragma once

#include <filesystem>
#include <memory>

#include "Network/World/CellApi.h"
#include "Network/World/CellRawApi.h"

namespace Nimb::Samples {

using namespace Engine;
using namespace Base;

// The sample world as the game server would show it, without a server.
class SampleIsland : public Object, public Network::ICellApi, public Network::ICellRawApi {
public:
    using Interfaces = Types<Network::ICellApi, Network::ICellRawApi>;
    using VillageDetail = std::shared_ptr<const Protocol::ProtoVillageDetail>;

    SampleIsland();
    ~SampleIsland() override;

    // Holds the game's data as after its download.
    const std::filesystem::path& Folder() const { return _folder; }
    // Each number is another player's. The first one builds the whole village.
    std::shared_ptr<const Protocol::ProtoVillageDetail> Village(int number) const;
    static Mid PlayerMid();
    // The first building of that kind in the first village is still being put up.
    void PutUp(const std::string& buildingKey);

    Task<VillageDetail> GetVillageDetailAsync(WorldId worldId, VillageGuid villageGuid) override;
    Task<VillageDetail> GetVillageDetailAsync(VillageGuid villageGuid) override;
    Task<VillageDetail> GetVillageDetailAsync(CellId cellId) override;
    Task<std::shared_ptr<const Protocol::ProtoGetCellsRes>> GetCellsAsync(IslandId islandId,
                                                                          std::vector<GCell2> coords) override;
    Task<Protocol::CellSimple> GetCellAsync(CellAddress cellAddress) override;

private:
    struct Content;

    VillageDetail FindVillage(const GCell2& coord) const;

    std::filesystem::path _folder;
    std::unique_ptr<Content> _content;
};

}
