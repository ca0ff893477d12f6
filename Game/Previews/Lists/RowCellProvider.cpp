#include "Game/Previews/Lists/RowCellProvider.h"

#include <ranges>

#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<RowCellProvider> registeredRowCellProvider;
}

const CellPoolManager::Pool& CellPoolManager::FindPool(const SceneObject& original) {
    const auto [pool, isNew] = _pools.try_emplace(&original, _container, original);
    if (isNew) pool->second.Capacity() = _poolCapacity;
    return pool->second;
}

SceneObject& RowCellProvider::Borrow(const SceneObject& original, bool& isNew) {
    const CellPoolManager::Pool& pool = Pools->FindPool(original);
    SceneObject& cell = pool.Borrow(&GetTransform(), isNew);
    // The original may be hidden.
    cell.SetActive(true);
    _pooledCells.emplace_back(pool, cell);
    return cell;
}

void RowCellProvider::RecycleAllCells() {
    // The first one last, since it is lent first: a row that is filled anew then has the same cells in the same places.
    for (const auto& [pool, cell] : _pooledCells | std::views::reverse) pool.Return(cell);
    _pooledCells.clear();
    ++_version;
}

void RowCellProvider::OnDisable() {
    // Hidden with the whole list it keeps them.
    if (!Owner().IsActiveSelf()) TryRecycleAllCells(_version);
}

Task<> RowCellProvider::TryRecycleAllCells(int version) {
    co_await NextFrame();
    if (IsAlive() && version == _version) RecycleAllCells();
}

void RowCellProvider::Describe(ComponentRecord<RowCellProvider>& record) { record.Requires<RectTransform>(); }

}
