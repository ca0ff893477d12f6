/*
 * Checks the common behaviour of the table classes and of loading them from files, using a small
 * fruit record. The same rows go into a dictionary, a simple list and a table with unique keys,
 * which differ in how they treat doubled and missing keys. The file tests bind a table and a
 * settings object to a container, write plain or encrypted files and then resolve, which triggers
 * the reading. Most failures are checked by the log as well as by the exception.
 */
#include "Data/Tables/Table.h"

#include "Base/Types/StrongType.h"
#include "Data/Files/AesCryptography.h"
#include "Data/Tables/CastedReadOnlyList.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

struct FruitKey : IntLike<FruitKey> {
    using IntLike::IntLike;
};

struct Fruit {
    FruitKey Key;
    std::string Name;
    // Stays at 3 when the column is absent or null.
    int Price = 3;

    static void Describe(Record<Fruit>& record) {
        using Self = Fruit;
        record.Field<&Self::Key>().With(TV::Key(), TV::Required());
        record.Fields<&Self::Name>();
        // The column is named "cost" in the data, so messages about it use that name and not the
        // member's.
        record.Field("cost", &Self::Price);
    }
};

struct IFruitStore {
    virtual ~IFruitStore() = default;
};

// Listing the interface lets the container hand out the same table as an IFruitStore.
struct FruitDictionary : DictionaryTable<FruitDictionary, Fruit>, IFruitStore {
    using Interfaces = Types<IFruitStore>;
    using DictionaryTable::DictionaryTable;
    static Fruit CreateErrorInfo(FruitKey key) { return {key, ErrorFieldBuilder::ErrorField("Name", key)}; }
};
struct FruitList : SimpleKeyValueTable<FruitList, Fruit> {
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static Fruit CreateErrorInfo(FruitKey key) { return {key, "missing"}; }
};
// Without CreateErrorInfo there is no row to stand in for a missing key, so a miss throws after it
// is logged.
struct FruitsWithoutError : SimpleKeyValueTable<FruitsWithoutError, Fruit> {
    using SimpleKeyValueTable::SimpleKeyValueTable;
};
// Rows are found by their name here, so the numbers in Key may repeat.
struct UniqueFruits : UniqueKeyTable<UniqueFruits, Fruit, &Fruit::Name> {
    using UniqueKeyTable::UniqueKeyTable;
};

// Serves several tests at once: key 7 is doubled while the names differ, one row has an unknown
// column, and one cost is null.
constexpr std::string_view doubled =
    R"([{"Key":7,"Name":"Apple"},{"Key":8,"Name":"Pear","unknown":[1]},{"Key":7,"Name":"Plum","cost":null}])";

template <class Rows>
std::string Names(const Rows& rows) {
    std::string names;
    for (const Fruit& fruit : rows) names += fruit.Name + " ";
    return names;
}

}

using Tables = TableTest;

TEST_F(Tables, KeepTheFirstRowOfAKey) {
    // The dictionary drops the second row with key 7 and logs its index, 2, but loading goes on.
    const auto dictionary = Parse<FruitDictionary>(doubled);
    EXPECT_EQ("[DictionaryExtensionMethod] ArgumentException: FruitDictionary[2].Key: 7 is there already (Fruit)\n",
              TakeLog());
    EXPECT_EQ("Apple Pear ", Names(*dictionary));
    EXPECT_EQ(3, (*dictionary)[FruitKey(7)].Price);

    const auto list = Parse<FruitList>(doubled);
    // The list keeps all three rows when walked or counted by position, but its keys and values
    // skip the doubled one.
    EXPECT_EQ("Apple Pear Plum ", Names(*list));
    EXPECT_EQ("Apple Pear ", Names(list->Values()));
    EXPECT_EQ((std::vector{FruitKey(7), FruitKey(8)}), list->Keys());
    // A plain number is a position and a FruitKey is a key, so 2 finds Plum, whose key is 7.
    EXPECT_EQ("Plum", (*list)[2].Name);
    EXPECT_THROW((*list)[3], IndexOutOfRangeException);
}

TEST_F(Tables, RememberTheErrorRowsOfDictionaries) {
    const auto dictionary = Parse<FruitDictionary>(R"([{"Key":7,"Name":"Apple"}])");
    // TryGetValue leaves no trace: it neither logs nor adds a row for the missing key.
    EXPECT_EQ(nullptr, dictionary->TryGetValue(FruitKey(1)));
    EXPECT_EQ("", TakeLog());

    const Fruit& missing = (*dictionary)[FruitKey(1)];
    EXPECT_EQ("ERROR: fieldName=Name, traceId=1", missing.Name);
    EXPECT_EQ("[FruitDictionary] 주어진 키에 해당하는 값을 찾지 못했습니다: 1 (FruitKey)\n", TakeLog());
    // The first miss stored its error row, so the second lookup finds that row and logs nothing.
    // The count of 2 includes it.
    EXPECT_EQ(&missing, &(*dictionary)[FruitKey(1)]);
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ(2, dictionary->Count());
}

TEST_F(Tables, LogEveryMissOfSimpleTables) {
    const auto list = Parse<FruitList>("[]");
    // A simple table does not store its error row, so each miss is logged again and the count
    // stays 0.
    for (int miss = 0; miss < 2; ++miss) {
        EXPECT_EQ("missing", (*list)[FruitKey(1)].Name);
        EXPECT_EQ("[FruitList] 주어진 키에 해당하는 값을 찾지 못했습니다: 1 (FruitKey)\n", TakeLog());
    }
    EXPECT_EQ(0, list->Count());
    EXPECT_FALSE(list->ContainsKey(FruitKey(1)));

    EXPECT_THROW((*Parse<FruitsWithoutError>("[]"))[FruitKey(1)], KeyNotFoundException);
    EXPECT_EQ("[FruitsWithoutError] 주어진 키에 해당하는 값을 찾지 못했습니다: 1 (FruitKey)\n", TakeLog());
}

TEST_F(Tables, RefuseDoubledKeysWhereTheyMustBeUnique) {
    // The doubled 7 does no harm, as the names are the keys and they all differ.
    const auto fruits = Parse<UniqueFruits>(doubled);
    EXPECT_EQ(FruitKey(8), (*fruits)["Pear"].Key);
    EXPECT_THROW((*fruits)["Nut"], KeyNotFoundException);
    EXPECT_EQ("", TakeLog());

    // A doubled key makes the whole table fail, where the dictionary would drop the row and go on.
    EXPECT_THROW(Parse<UniqueFruits>(R"([{"Name":"Pear"},{"Name":"Pear"}])"), ArgumentException);
    EXPECT_EQ(
        "[TableLoadUtils] 테이블 생성에 실패했습니다: tableType=UniqueFruits\n"
        "ArgumentException: UniqueFruits[1].Name: Pear is there already\n",
        TakeLog());
}

TEST(CastedReadOnlyList, ShowsObjectsAsTheirOtherClass) {
    struct Seller {
        virtual ~Seller() = default;
    };
    // Seller is the second base, so its address within the object may differ from that of the
    // IFruitStore. The cast has to adjust the pointer, not just reinterpret it.
    struct Shop : IFruitStore, Seller {
    } shop;
    IFruitStore empty;
    const std::vector<IFruitStore*> stores{&shop, &empty};
    const auto sellers = CastedReadOnlyList<Seller>(stores);
    EXPECT_EQ(2u, sellers.size());
    EXPECT_EQ(&shop, &sellers[0]);
    // The second store is no Seller. The list could still be made and counted, because the cast
    // happens when an element is accessed.
    EXPECT_THROW(sellers[1], InvalidCastException);
}

class TableFiles : public TableTest {
protected:
    TableFiles() {
        TableLoadUtils::BindTable(container, loader, table);
        TableLoadUtils::BindSettings(container, loader, settings);
        // The key is set through a static call and one test below changes it, so it is set anew
        // for each test.
        AesCryptography::SetKey({});
    }
    void WriteEncrypted(const std::string& name, std::string_view text) {
        const auto bytes = AesCryptography::WriteToEnd(text);
        // The size is passed along because encrypted bytes may contain zeros, which would end a
        // plain C string early.
        WriteFile(name, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    }
    // What the log tells of a table that cannot be loaded.
    std::string Failure() {
        EXPECT_ANY_THROW(container.Resolve<FruitDictionary>());
        const std::string log = TakeLog();
        const std::string start = "[TableLoader] 테이블 생성에 실패했습니다: tableType=FruitDictionary\n";
        EXPECT_TRUE(log.starts_with(start)) << log;
        // A start position beyond the end would make substr throw, so a log that is too short
        // gives an empty text.
        return log.substr(std::min(start.size(), log.size()));
    }

    // Both types are declared before the container and so outlive it.
    const TableType table = TableType::OfTable<FruitDictionary>("Fruit_Data");
    const TableType settings = TableType::OfSettings<Fruit>("Fruit_Setting");
    Container container;
};

TEST_F(TableFiles, AreReadOnceAndTheEncryptedFirst) {
    // Would fail to parse if it were read, which shows that the encrypted file wins. That file
    // starts with a UTF-8 byte order mark, which must be skipped.
    WriteFile("Fruit_Data.json", "broken");
    WriteEncrypted("Fruit_Data.enc", "\xEF\xBB\xBF[{\"Key\":7,\"Name\":\"Apple\"}]");
    auto& fruits = container.Resolve<FruitDictionary>();
    EXPECT_EQ("Apple ", Names(fruits));
    // With the files gone, the next resolve can succeed only with the table already loaded.
    std::filesystem::remove_all(folder);
    EXPECT_EQ(static_cast<IFruitStore*>(&fruits), &container.Resolve<IFruitStore>());
}

TEST_F(TableFiles, TellWhatIsWrongWithThem) {
    EXPECT_EQ("FileNotFoundException: Tables/Fruit_Data\n", Failure());

    // 5000 good rows take the indices 0 to 4999, so the broken one must be reported as 5000. Each
    // row ends with a comma, so the text alone is an unfinished list.
    std::string rows = "[";
    for (int i = 0; i < 5000; ++i) rows += R"({"Key":)" + std::to_string(i) + R"(,"Name":"Apple","cost":5},)";
    WriteFile("Fruit_Data.json", rows + R"({"Key":1,"cost":"much"},{"Key":2}])");
    EXPECT_EQ("JsonException: Fruit_Data.json[5000].cost: not an integer\n", Failure());
    // The list now breaks off after a comma, like a file that was cut short.
    WriteFile("Fruit_Data.json", rows);
    EXPECT_THAT(Failure(), testing::StartsWith("JsonException: Fruit_Data.json"));

    // Written under the key from the constructor and read under another. The plain file is still
    // there but does not step in for the encrypted one.
    WriteEncrypted("Fruit_Data.enc", rows);
    AesKey other;
    other.Key[0] = 1;
    AesCryptography::SetKey(other);
    EXPECT_THAT(Failure(), testing::HasSubstr("Exception: Fruit_Data.enc: "));
}

TEST_F(TableFiles, HoldNullInPlaceOfAnEmptyList) {
    WriteFile("Fruit_Data.json", "null");
    // A file holding null counts as a table without rows and leaves a line in the log, but does
    // not throw.
    EXPECT_EQ(0, container.Resolve<FruitDictionary>().Count());
    EXPECT_EQ("[DictionaryExtensionMethod] 주어진 ICollection이 null입니다.\n", TakeLog());
}

TEST_F(TableFiles, HoldSettingsAsTheirFirstElement) {
    WriteFile("Fruit_Setting.json", "[]");
    // Settings are the first element of a list, and an empty list has none. The failure is not
    // remembered, so the corrected file can be resolved below, where the second element is
    // ignored.
    EXPECT_THROW(container.Resolve<Fruit>(), ArgumentOutOfRangeException);
    EXPECT_THAT(TakeLog(), testing::StartsWith("[TableLoader] 세팅 로드에 실패했습니다: type=Fruit\n"));
    WriteFile("Fruit_Setting.json", R"([{"Name":"Apple"},{"Name":"Pear"}])");
    EXPECT_EQ("Apple", container.Resolve<Fruit>().Name);
}

}
