/*
 * Binds a BlockManipulator and the objects around it into a container for tests, with a bare scene
 * object as the structure root and an alert that only counts its notices.
 */
#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

// What blocks need to follow a finger.
struct DraggingParts {
    struct Root : IStructureRootProvider {
        Transform& Get() const override { return Object.GetTransform(); }
        // Made by the member initialiser, so each Root brings its own object into the scene.
        SceneObject& Object = SceneObject::Create("Root");
    };
    struct Silent : IAlert {
        void Pop(const TextKey&) override { ++Notices; }
        int Notices = 0;
    };

    // Root and alert are members bound by reference to their interfaces, so keep this alive as
    // long as the container may use them.
    explicit DraggingParts(Container& container) {
        container.BindSingle<IStructureRootProvider>(root);
        container.BindSingle<IAlert>(alert);
        container.BindSingle<EditWheelWidgetEventBus>();
        container.BindInterfacesSingle<EditWheelWidgetProvider>();
        container.BindSingle<BlockManipulator::Finders>();
        container.BindSingle<BlockManipulator>();
    }
    // Root holds a plain reference, which does not end the object's life.
    ~DraggingParts() { DestroyImmediate(&root.Object); }

    Root root;
    Silent alert;
};

}
