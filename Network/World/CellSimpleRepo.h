#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Network/World/Fwd.h"
#include "Protocol/CellSimple.h"

namespace Nimb::Network {

struct ICellSimpleRepo {
    virtual ~ICellSimpleRepo() = default;
    // Each cell that the server has told of.
    Event<const Protocol::CellSimple&> OnAddCell;

    // The player sees another island from now on.
    virtual void Clear() = 0;
    enum class Age { Any, Fresh };
    // Null when it is not known, or known for too long.
    virtual const Protocol::CellSimple* TryGetCached(const GCell2& coord, Age age) = 0;
    // Completes when all of them are known that villages can stand on. Throws an OperationCancelledException after
    // Clear.
    virtual Task<> GetAsync(std::vector<GCell2> coords) = 0;
    // However old it is. Nothing for a cell that no village can stand on.
    virtual Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2 coord) = 0;
    virtual void Invalidate(const GCell2& coord) = 0;
};

// What stands on the cells of the island. Asks for them in groups, one after another.
class CellSimpleRepo : public Object, public ICellSimpleRepo, public IDisposable {
public:
    using Interfaces = Types<ICellSimpleRepo, IDisposable>;
    static constexpr double MaxStoreTime = 300;

    CellSimpleRepo(ICellRawApi& cellRawApi, const IIslandMap& islandMap)
        : _cellRawApi(cellRawApi), _islandMap(islandMap) {}

    void Clear() override;
    const Protocol::CellSimple* TryGetCached(const GCell2& coord, Age age) override;
    Task<> GetAsync(std::vector<GCell2> coords) override;
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2 coord) override;
    void Invalidate(const GCell2& coord) override;
    void Dispose() override { Clear(); }

private:
    using Cells = std::unordered_set<GCell2>;
    struct StoredCell {
        Protocol::CellSimple Cell;
        double Time;
    };
    // A request that is on its way. Cells are taken out of it when they become invalid meanwhile.
    struct Request {
        Cells Coords;
        CompletionSource<> End;
    };

    Task<> Start(std::shared_ptr<Request> request);
    Task<> Fetch(std::shared_ptr<Request> request);
    void StartReserved();

    ICellRawApi& _cellRawApi;
    const IIslandMap& _islandMap;
    std::unordered_map<GCell2, StoredCell> _cache;
    std::shared_ptr<Request> _current;
    // What was asked for while another request was on its way.
    std::shared_ptr<Request> _reserved;
};

}
