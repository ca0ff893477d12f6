#pragma once

#include <optional>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Dictionary.h"
#include "Network/World/CellApi.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// The questions to the server about single cells. No cell is asked for twice at a time.
class CellDispatcher : public Object {
public:
    // The detail is null for a cell without a village.
    struct Answer {
        GCell2 Cell;
        bool IsSuccess;
        ICellApi::VillageDetail Detail;
    };

    explicit CellDispatcher(ICellApi& cellApi) : _cellApi(cellApi) {}

    bool IsRequesting(const GCell2& cell) const { return _requests.ContainsKey(cell); }
    void Request(const CellId& cell);
    // One of the answers that have come, each only once.
    std::optional<Answer> TryDispatch();
    void CancelRequest(const GCell2& cell) { _requests.Remove(cell); }

private:
    ICellApi& _cellApi;
    Dictionary<GCell2, Task<ICellApi::VillageDetail>> _requests;
};

}
