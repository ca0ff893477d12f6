/*
 * Makes one sprite for each row of the two shop tables and one for the membership.
 * WritePackagePictures gathers the packages, has a Packer turn the rewards of each into a model,
 * draws the portraits in parallel and stores them in the order of the list. A Packer goes from a
 * key to a name through the game's tables, and from the name to the function that builds the
 * shape. A key or a name without a match throws a KeyNotFoundException.
 */
#include <algorithm>
#include <cmath>

#include "Base/Records/RewardItems.h"
#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/ArtFolder.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Parallel.h"
#include "Content/Art/Tools/Portrait.h"
#include "Content/Art/Tools/TableFile.h"
#include "Engine/Records/Json.h"

namespace Nimb::Content {

namespace {

struct Package {
    std::string Key;
    Base::RewardItems RewardItems;
    static void Describe(Record<Package>& record) {
        using Self = Package;
        record.Field("Key", &Self::Key);
        record.Field("RewardItems", &Self::RewardItems);
    }
};

// What it pays at once.
struct Deal : Package {
    // Puts the instant rewards into the field that Package already has. Deal adds no fields of its
    // own, so nothing is lost when its rows are copied into a list of Package.
    static void Describe(Record<Deal>& record) {
        record.Field("Key", &Package::Key);
        record.Field("InstantRewardItems", &Package::RewardItems);
    }
};

// What NameOf needs of a row. Block fills Name from ArtAsset and Item fills it from Icon, so one
// lookup serves both tables.
struct NamedItem {
    int Key = 0;
    std::string Name;
};
struct Block : NamedItem {
    bool IsMembership = false;
    int ColorKey = 0;
    static void Describe(Record<Block>& record) {
        using Self = Block;
        record.Field("IsMembership", &Self::IsMembership);
        record.Field("Key", &Self::Key);
        record.Field("ArtAsset", &Self::Name);
        record.Field("ColorKey", &Self::ColorKey);
    }
};
struct Item : NamedItem {
    static void Describe(Record<Item>& record) {
        using Self = Item;
        record.Field("Key", &Self::Key);
        record.Field("Icon", &Self::Name);
    }
};

template <class Row>
std::string NameOf(const std::vector<Row>& rows, int key) {
    const auto row = std::ranges::find(rows, key, &Row::Key);
    if (row == rows.end()) throw KeyNotFoundException("A package holds " + std::to_string(key) + ".");
    return row->Name;
}

// Returns a pointer to the function that builds the thing of that name. The caller runs it on a
// model, at once or later.
template <class Thing>
void (*FindBuild(const std::vector<Thing>& things, const std::string& name))(Model&) {
    const auto thing = std::ranges::find(things, name, &Thing::Name);
    if (thing == things.end()) throw KeyNotFoundException("Nobody has drawn " + name + ".");
    return thing->Build;
}

// As many as fit into a square.
void LayOut(Model& model, const std::vector<void (*)(Model&)>& things, float distance) {
    // The root is rounded up, so five things get three columns, and the fifth (i = 4) stands in
    // column 1 of row 1. An empty list gives 0 columns, but then the loop that divides by them
    // does not run.
    const int columns = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(things.size()))));
    for (int i = 0; i < std::ssize(things); ++i) {
        const Vector3 place{static_cast<float>(i % columns) * distance, 0, static_cast<float>(i / columns) * -distance};
        // Lives for one pass only, so that the next thing is not placed relative to this one.
        const Model::Placed placed(model, place);
        things[static_cast<std::size_t>(i)](model);
    }
}

void BlockPiece(Model& model) { model.SoftBox({}, {1, 1, 1}, Inks::Orange, 0.12f); }
// Two cones that meet at height 0.5, both 0.6 wide there. The lower one grows from a point, the
// upper one ends in a tip at 1.7.
void Crystal(Model& model) {
    model.Cone({}, 0, 0.6f, 0.5f, 6, Inks::Blue).Cone({0, 0.5f, 0}, 0.6f, 0, 1.2f, 6, Inks::Sky);
}
void Leaf(Model& model) {
    const Model::Placed leaning(model, {}, {0, 0, -24});
    model.Extrusion({}, {{0, 0}, {0.5f, 0.6f}, {0.45f, 1.1f}, {0, 1.8f}, {-0.45f, 1.1f}, {-0.5f, 0.6f}}, 0.2f,
                    Inks::Green);
    model.Box({0, 0, 0.1f}, {0.08f, 1.5f, 0.1f}, Inks::Mint);
}

// More for more.
void Heap(Model& model, const Base::CurrencyKeyAndAmount& currency) {
    const auto build = currency.Key == Base::ItemCurrencyType::GreenEssence ? &Leaf
                       : currency.Key == Base::ItemCurrencyType::BlockPiece ? &BlockPiece
                                                                            : &Crystal;
    // The limits themselves belong to the smaller heap: 500 gives 2 things, 501 and 1000 give 4,
    // and 1001 gives 9.
    LayOut(model, std::vector(currency.Amount > 1000 ? 9 : currency.Amount > 500 ? 4 : 2, build), 1.3f);
}

class Packer {
public:
    explicit Packer(const std::filesystem::path& world)
        : _blocks(ReadTable<Block>(world, "ItemTable_Block")), _items(ReadTable<Item>(world, "ItemTable_Functional")) {}

    void Build(Model& model, const Base::RewardItems& rewards) const {
        std::vector<void (*)(Model&)> blocks;
        for (const Base::BlockKey block : rewards.NormalBlocks()) blocks.push_back(Find(block));
        for (const Base::BlockKeyAndAmount& block : rewards.SpecialBlocks()) {
            // Two of a kind stand for any larger amount.
            blocks.insert(blocks.end(), block.Amount > 1 ? 2 : 1, Find(block.Key));
        }
        const auto currencies = rewards.CurrencyItems();
        const auto items = rewards.FunctionalItems();
        // The order of these cases decides what a mixed package shows: a mannequin goes before
        // blocks, and blocks go before items and currencies.
        if (const auto mannequins = rewards.MannequinBlocks(); !mannequins.empty()) {
            Stand(model, mannequins.front().Key);
        } else if (!blocks.empty()) {
            LayOut(model, blocks, 4.8f);
        } else if (items.Count() + std::ssize(currencies) > 1) {
            FindBuild(_icons, "Icon_Item_BlockGacha")(model);
        } else if (items.Count() == 1) {
            FindBuild(_icons, NameOf(_items, items.Single().Key.Cast<Base::FunctionalItemKey>().GetValue()))(model);
        } else {
            // Whatever gets here has no functional item and at most one currency. It needs that
            // one.
            Heap(model, currencies.at(0));
        }
    }

private:
    // In the colour of its kind. All have one shape.
    void Stand(Model& model, Base::BlockKey mannequin) const {
        // This throws if no row has the key, so it has to come before the next line, which uses
        // the row it finds without asking.
        Find(mannequin)(model);
        const int color = std::ranges::find(_blocks, mannequin.GetValue(), &Block::Key)->ColorKey;
        // The point is ignored, so the same texel of the block's ColorKey comes back wherever it
        // is asked for.
        model.Project([=](Vector3) { return Palette::TexelOfBlock(color); });
    }
    void (*Find(Base::BlockKey block) const)(Model&) { return FindBuild(_shapes, NameOf(_blocks, block.GetValue())); }

    const std::vector<Block> _blocks;
    const std::vector<Item> _items;
    const std::vector<BlockShape> _shapes = AllBlocks();
    const std::vector<Icon> _icons = ItemIcons();
};

}

namespace {

// One of each shape that members alone build with.
Base::RewardItems MemberBlocks(const std::filesystem::path& world) {
    std::vector<Block> shapes = ReadTable<Block>(world, "ItemTable_Block");
    std::erase_if(shapes, [](const Block& block) { return !block.IsMembership; });
    // Only neighbours are compared, so rows of one shape have to follow each other once the others
    // are gone. Names A, A, B leave the first A and the B.
    const auto [rest, end] = std::ranges::unique(shapes, {}, &Block::Name);
    shapes.erase(rest, end);
    std::string keys;
    for (const Block& shape : shapes) keys += (keys.empty() ? "" : ",") + std::to_string(shape.Key);
    // Keys 3 and 8 become {"Block":[3,8]}, which is read like any other rewards. Without shapes
    // the list is empty.
    return Json::Read<Base::RewardItems>(R"({"Block":[)" + keys + "]}");
}

}

void WritePackagePictures(ArtFolder& art, Palette& palette, const std::filesystem::path& world) {
    constexpr int size = 384;
    auto packages = ReadRows<Package>(world / "CashShop/MerchandisePackage.json");
    std::ranges::copy(ReadRows<Deal>(world / "CashShop/MerchandisePeriodic.json"), std::back_inserter(packages));
    packages.push_back({"Membership", MemberBlocks(world)});
    const Packer packer(world);
    std::vector<Model> models;
    // The models share the palette and are built one after another. The reference from
    // emplace_back is used up before the next one can move the list.
    for (const Package& package : packages) packer.Build(models.emplace_back(palette), package.RewardItems);
    std::vector<Image> pictures(models.size());
    // The list has its full size beforehand and each job writes only its own place, so the jobs
    // need no lock. The same index leads to the package's key below.
    InParallel(pictures.size(), [&](std::size_t i) { pictures[i] = DrawPortrait(models[i], size); });
    for (std::size_t i = 0; i < pictures.size(); ++i) art.AddSprite({"Package_" + packages[i].Key}, pictures[i]);
}

}
