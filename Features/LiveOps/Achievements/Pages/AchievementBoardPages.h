/*
 * Declares the concrete pages of the board, each binding the shared page logic to a grid or a list
 * view. Pages with a detail popup override LoadExtraPart to connect their cells and keep an
 * injected opener for OpenDetail.
 */
#pragma once

#include "Engine/Interface/GridView.h"
#include "Engine/Interface/ListView.h"
#include "Features/LiveOps/Achievements/Pages/AchievementBoardGroupPresenter.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"

namespace Nimb::Game {

struct IBlockDetailPopupOpener;
struct ICostumeDetailPopupOpener;

// Blocks to get and to build with. A tap on one tells more of it, as on the other pages.
class UIAchievementBoardBlockGroupPresenter : public AchievementBoardViewPresenter<GridView> {
public:
    static void Describe(ComponentRecord<UIAchievementBoardBlockGroupPresenter>& record);

private:
    // Private, yet reached from the base class's FillCell through the virtual call.
    void LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) override;
    // Expects a block that one of this page's conditions names, as the popup starts at its place
    // among them.
    void OpenDetail(BlockKey block);

    // Null until injection and not owned here. Describe must list it, or OpenDetail would have
    // nothing to call.
    IBlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
};

// Works as the block page does, with costume keys taken from the conditions.
class UIAchievementBoardCostumeGroupPresenter : public AchievementBoardViewPresenter<GridView> {
public:
    static void Describe(ComponentRecord<UIAchievementBoardCostumeGroupPresenter>& record);

private:
    void LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) override;
    void OpenDetail(CostumeItemKey costume);

    ICostumeDetailPopupOpener* _costumeDetailPopupOpener = nullptr;
};

// Needs the player's records besides the opener, because its popup is given a level with each key.
class UIAchievementBoardPipoGroupPresenter : public AchievementBoardViewPresenter<GridView> {
public:
    static void Describe(ComponentRecord<UIAchievementBoardPipoGroupPresenter>& record);

private:
    void LoadExtraPart(SceneObject& cell, const AchievementMemberInfo& info) override;
    void OpenDetail(PerkKey pipo);

    PipoFullImageStoryInfoPopupOpener* _pipoPopupOpener = nullptr;
    // Only read, to tell owned pipos from the rest.
    const PerkPipoRecordSet* _perkPipoRecordSet = nullptr;
};

// What has no picture of its own stands in rows.
class UIAchievementBoardEventGroupPresenter : public AchievementBoardViewPresenter<ListView> {
public:
    static void Describe(ComponentRecord<UIAchievementBoardEventGroupPresenter>& record);
};

}
