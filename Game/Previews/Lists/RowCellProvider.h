#pragma once

#include <map>
#include <vector>

#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Keeps the cells of a list that are out of sight, by what they are copies of.
class CellPoolManager {
public:
    using Pool = SceneObjectPool<SceneObject>;

    // The container gives the cells their services.
    CellPoolManager(Container& container, int poolCapacity) : _container(container), _poolCapacity(poolCapacity) {}

    const Pool& FindPool(const SceneObject& original);

private:
    Container& _container;
    int _poolCapacity;
    std::map<const SceneObject*, Pool> _pools;
};

// A row of a list. It borrows its cells, and gives them back soon after it has gone out of sight.
class RowCellProvider : public Component {
public:
    Game::CellPoolManager* Pools = nullptr;

    SceneObject& Borrow(const SceneObject& original) {
        bool isNew = false;
        return Borrow(original, isNew);
    }
    SceneObject& Borrow(const SceneObject& original, bool& isNew);
    void RecycleAllCells();

    void OnDisable() override;
    static void Describe(ComponentRecord<RowCellProvider>& record);

private:
    Task<> TryRecycleAllCells(int version);

    std::vector<std::pair<CellPoolManager::Pool, Handle<SceneObject>>> _pooledCells;
    // Changes whenever the row is filled anew.
    int _version = 0;
};

}
