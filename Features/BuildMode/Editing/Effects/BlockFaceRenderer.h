/*
 * Holds the faces gathered for Remove mode and the state that decides whether they are drawn.
 * Recalculate refills them on events, while LateTick draws them together with freshly gathered
 * areas.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

// Lights up all blocks while a tap takes them away. Around some kinds it always shows the space that they fill.
class BlockFaceRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;
    // WithTemplateArea keeps blocks whose geometry sets ShowTemplateArea; All takes each block
    // that has geometry and a transform.
    enum class Kinds { All, WithTemplateArea };

    BlockFaceRenderer(EntityManager& entities, BlockManipulator& manipulator, const IStructureRootProvider& root,
                      const BuildModeFlagCollection& flags, SignalBus& signalBus);

    void LateTick() override;
    static std::vector<Matrix4x4> CollectFaces(EntityManager& entities, const Matrix4x4& root, Kinds kinds);

private:
    void Recalculate();

    EntityManager& _entities;
    const IStructureRootProvider& _root;
    const BuildModeFlagCollection& _flags;
    MagnetRenderMode _renderMode = MagnetRenderMode::None;
    // Empty in any mode other than Remove.
    std::vector<Matrix4x4> _faces;
    const GuideSquares _squares{{0.91f, 0.3f, 0.26f, 0.4f}}, _areaSquares{{0.25f, 0.65f, 0.94f, 0.25f}};
    // Declared last, so that it is destroyed before the members that its handlers use.
    Subscriptions _subscriptions;
};

}
