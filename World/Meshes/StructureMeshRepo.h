#pragma once

#include <deque>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Scenes/MeshCombining.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Task.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

// Owns the combined meshes of buildings, and keeps those that nobody shows any more for a while. Each borrower returns
// the key once; the meshes are shared, and last as long as someone borrows them.
class StructureMeshRepo : public Object, public ITickable, public IDisposable {
public:
    using Interfaces = Types<ITickable, IDisposable>;
    StructureMeshRepo(StructureMeshCombiner& combiner, EngineApp& engineApp);

    // Where the meshes of these blocks are, or can be: at their hash unless other blocks are there. Never 0, which
    // stands for no meshes.
    int FindKey(int hash, std::span<const BlockBufferElement> blocks) const;

    // Without a single mesh once the game ends.
    const MeshCombineResult& Borrow(int key, std::span<const BlockNode> blocks);
    const MeshCombineResult& Borrow(int key, std::span<const BlockBufferElement> blocks);
    Task<const MeshCombineResult*> BorrowAsync(int key, std::vector<BlockBufferElement> blocks,
                                               CancellationToken token);
    // Null when they would have to be made.
    const MeshCombineResult* TryBorrowCached(int key);
    void Return(int key);

    // That the combined meshes have, or would have.
    Task<int> CalculateVertexCountAsync(int key, std::vector<BlockBufferElement> blocks, CancellationToken token);
    // Of all that is borrowed, as often as it is.
    int CalculateVisibleVertexCount() const;

    void DestroyAllUnusedMeshes() { _unused.clear(); }
    void Tick() override;
    void Dispose() override;

private:
    struct Entry {
        int Key;
        MeshCombineResult Meshes;
        std::vector<BlockNode> Blocks;
        int UserCount = 0;
        double DestroyTime = 0;
    };

    bool HoldsOthers(int key, std::span<const BlockNode> blocks) const;
    const MeshCombineResult& Add(int key, MeshCombineResult meshes, std::vector<BlockNode> blocks);

    StructureMeshCombiner& _combiner;
    std::unordered_map<int, std::unique_ptr<Entry>> _borrowed;
    // The longest unused first.
    std::deque<std::unique_ptr<Entry>> _unused;
    const MeshCombineResult _nothing{{}};
    Subscriptions _subscriptions;
    bool _isDisposed = false;
};

}
