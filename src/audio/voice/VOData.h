/*
 * Holds a catalogue of spoken lines as ready-made constants. Forced, Queued and QueuedAndForced
 * pass through Add, which also enters the key in the list of GetAllPaths, so declaring a line is
 * enough to have its clip counted among those needed. How a line behaves is decided later by
 * VOController::PlayVO from its two flags. At the end stand pairs of lines for a random choice,
 * and a table that leads from an item's id to the line that says its name.
 */
#pragma once
// Every line that is spoken outside of the recipes' own: the key of its clip below "Audio/VO/", and how it takes its
// turn. Callers hand copies to the VOController.

#include "audio/voice/VOController.h"
#include "engine/base/Value.h"

#include <vector>

// To add a line, declare it with one of the helpers, and above SCROLL_DATA_VOICEOVERS if the table
// is to use it. The table copies the constants when it is set up, and C++ sets them up in the
// order of their declaration, so one declared below would not be ready yet.
class VOData {
    using sVOInfo = VOController::sVOInfo;
    // With frames of 0.05 seconds a waiting line starts on the third update after the sound has
    // ended: the first takes m_Delay from 0.1 to 0.05, the second to 0, and the third finds it
    // used up and plays. VOController::DELAY_BETWEEN_VOS has the same value but isn't linked to
    // this one, so a change here doesn't reach it.
    static constexpr float Pause = 0.1f; // before the next queued line

    // Enters the key and makes the line in one go. The constants are inline, so each exists once
    // in the program and enters its key once, however many files include this header.
    static sVOInfo Add(const char* path, bool isQueued, bool isForced) {
        GetAllPaths().push_back(path);
        // The empty animation name makes the friend use his default speaking clip. The prompt
        // fields keep their defaults, 0 for m_PromptTime and -1 for m_FirstPromptTime; as the
        // constants can't be changed, a screen that repeats a prompt sets them in its own copy.
        return {path, "", isQueued, isForced, Pause};
    }
    // Takes over from whatever sounds and empties the queue, so of two forced lines handed over in
    // a row the second wins.
    static sVOInfo Forced(const char* path) { return Add(path, false, true); }
    // Starts at once if the controller is free, else goes to the end of the queue. It is lost if a
    // forced line or StopVO comes before its turn.
    static sVOInfo Queued(const char* path) { return Add(path, true, false); }
    // PlayVO lets the forced flag alone decide, so such a line takes over like a Forced one and
    // doesn't wait. The queued flag matters only to code that reads it or compares lines with ==.
    static sVOInfo QueuedAndForced(const char* path) { return Add(path, true, true); }

public:
    // The keys of all clips that the catalogue needs.
    static std::vector<std::string>& GetAllPaths() {
        // Made on the first call, so it is there for Add however early a constant is set up.
        static std::vector<std::string> paths;
        // This is the list itself, not a copy. A key used by two constants stands in it twice,
        // since nothing sorts out doubles.
        return paths;
    }

    // No line
    static inline const sVOInfo NULL_VO = {"", "", false, false, Pause};

    // Main menu
    static inline const sVOInfo MAINMENU_WELCOME_APPNAME_VO = Forced("MainMenu_Welcome_AppName");
    // The two gameplay lines wait behind a welcome that still sounds and are spoken in the order
    // in which they are handed over. Handed over before the welcome they would be cut off or lost,
    // since that one is forced.
    static inline const sVOInfo MAINMENU_WELCOME_GAMEPLAY01_VO = Queued("MainMenu_Welcome_Gameplay_01");
    static inline const sVOInfo MAINMENU_WELCOME_GAMEPLAY02_VO = Queued("MainMenu_Welcome_Gameplay_02");
    static inline const sVOInfo MAINMENU_IDLEPROMPT_VO = Queued("MainMenu_IdlePrompt");
    static inline const sVOInfo MAINMENU_RETURN_VO = Forced("MainMenu_Return");

    // Recipe names
    static inline const sVOInfo RECIPE_NAME_FRUITPIE_VO = Forced("Recipes_Name_FruitPie");
    static inline const sVOInfo RECIPE_NAME_FRENCHTOAST_VO = Forced("Recipes_Name_FrenchToast");
    static inline const sVOInfo RECIPE_NAME_SLUSH_VO = Forced("Recipes_Name_Slush");
    static inline const sVOInfo RECIPE_NAME_DOUGHNUT_VO = Forced("Recipes_Name_Doughnut");
    static inline const sVOInfo RECIPE_NAME_KABOB_VO = Forced("Recipes_Name_Kabob");
    static inline const sVOInfo RECIPE_NAME_KABOB_ALT_VO = Forced("Recipes_Name_Kabob_Alt");
    // For recipes without a constant: "Waffle" gives the key "Recipes_Name_Waffle". It doesn't use
    // Add, so the list doesn't grow with each call, but these keys don't stand in GetAllPaths
    // either.
    static sVOInfo NameOfRecipe(const std::string& other) { return {"Recipes_Name_" + other, "", false, true, Pause}; }

    // Common recipe lines
    static inline const sVOInfo RECIPES_COMMON_OVERMIX = Forced("Recipes_Common_Overmix");
    static inline const sVOInfo RECIPES_COMMON_OVERCOOK = Forced("Recipes_Common_Overcook");
    static inline const sVOInfo RECIPES_COMMON_TRYAGAIN_OVERBLEND =
        QueuedAndForced("Recipes_Common_TryAgain_Overblend");
    static inline const sVOInfo RECIPES_COMMON_TRYAGAIN_BURNED = QueuedAndForced("Recipes_Common_TryAgain_Burned");

    // Album
    static inline const sVOInfo ALBUM_DELETE_CONFIRM = Forced("Album_DeleteConfirm");
    static inline const sVOInfo ALBUM_PARENTS_ALBUM_GALLERY = Forced("Album_ParentsAlbum_Gallery");
    static inline const sVOInfo ALBUM_PARENTS_ALBUM_PHOTO_VIEW = Forced("Album_ParentsAlbum_PhotoView");
    // Differs from the gallery and photo lines in two ways: it waits for its turn, and its key has
    // no "ParentsAlbum" in it.
    static inline const sVOInfo ALBUM_PARENTS_ALBUM_SAVE_TO_DEVICE = Queued("Album_SaveToDevice");
    static inline const sVOInfo ALBUM_WELCOME1 = Forced("Album_Welcome1");
    // Follows ALBUM_WELCOME1 if handed over after it: the first takes the controller, the second
    // goes into the queue. SpokenTexts keeps its English text under "Audio/VO/en/Album_Welcome2".
    static inline const sVOInfo ALBUM_WELCOME2 = Queued("Album_Welcome2");
    static inline const sVOInfo ALBUM_NEWRECIPEADDED = Forced("Album_NewRecipeAdded");

    // Stickers
    static inline const sVOInfo STICKERS_WELCOME = Forced("Stickers_Welcome");
    static inline const sVOInfo STICKERS_PROMPT_DRAG = Queued("Stickers_Prompt_Drag");
    static inline const sVOInfo STICKERS_PROMPT_KEEP = Queued("Stickers_Prompt_Keep");
    static inline const sVOInfo STICKERS_KEPT = Forced("Stickers_Kept");
    static inline const sVOInfo STICKERS_ALBUM = Forced("Stickers_Album");

    // Appliance upgrade prompts
    static inline const sVOInfo RECIPIES_UPGRADE_PROMPT_FOOD_PROCESSOR = Forced("Recipes_UpgradePrompt_FoodProcessor");
    static inline const sVOInfo RECIPIES_UPGRADE_KNIFE = Forced("Recipes_UpgradePrompt_Knife");
    static inline const sVOInfo RECIPIES_UPGRADE_ICING_BAG = Forced("Recipes_UpgradePrompt_IcingBag");
    static inline const sVOInfo RECIPIES_UPGRADE_HOT_PLATE = Forced("Recipes_UpgradePrompt_HotPlate");
    static inline const sVOInfo RECIPIES_UPGRADE_PROMPT_OVEN = Forced("Recipes_UpgradePrompt_Oven");

    // Step prompts
    static inline const sVOInfo RECIPES_PROMPT_ADDING = Forced("Recipes_Prompt_AddIng");
    // The step prompts are all forced: a repeated one starts again from its beginning and doesn't
    // pile up in the queue. A screen that wants to let another line finish has to ask CanPlayVO
    // before it hands over a prompt.
    static inline const sVOInfo RECIPES_PROMPT_TILT = Forced("Recipes_Prompt_Tilt");
    static inline const sVOInfo RECIPES_PROMPT_ADD_BUTTER = Forced("Recipes_Prompt_AddButter");
    static inline const sVOInfo RECIPES_PROMPT_BAKE = Forced("Recipes_Prompt_Bake");
    static inline const sVOInfo RECIPES_PROMPT_CHOOSING = Forced("Recipes_Prompt_Choosing");
    static inline const sVOInfo RECIPES_PROMPT_CUT_DOUGH = Forced("Recipes_Prompt_CutDough");
    static inline const sVOInfo RECIPES_PROMPT_DECORATE = Forced("Recipes_Prompt_Decorate");
    static inline const sVOInfo RECIPES_PROMPT_DIP = Forced("Recipes_Prompt_Dip");
    static inline const sVOInfo RECIPES_PROMPT_FLIP = Forced("Recipes_Prompt_Flip");
    static inline const sVOInfo RECIPES_PROMPT_ICING_GLAZE = Forced("Recipes_Prompt_Icing_Glaze");
    static inline const sVOInfo RECIPES_PROMPT_MIX = Forced("Recipes_Prompt_Mix");
    static inline const sVOInfo RECIPES_PROMPT_PULSE_NORMAL = Forced("Recipes_Prompt_PulseNormal");
    static inline const sVOInfo RECIPES_PROMPT_PULSE_UPGRADE = Forced("Recipes_Prompt_PulseUpgrade");
    static inline const sVOInfo RECIPES_PROMPT_ROLL_OUT_DOUGH = Forced("Recipes_Prompt_RolloutDough");
    static inline const sVOInfo RECIPES_PROMPT_SLICE = Forced("Recipes_Prompt_Slice");
    static inline const sVOInfo RECIPES_PROMPT_SPRINKLE = Forced("Recipes_Prompt_Sprinkle");
    static inline const sVOInfo RECIPES_PROMPT_EATING = Forced("Recipes_Prompt_Eating");
    static inline const sVOInfo RECIPES_PROMPT_DRINKING1 = Forced("Recipes_Prompt_Drinking_01");
    static inline const sVOInfo RECIPES_PROMPT_DRINKING2 = Forced("Recipes_Prompt_Drinking_02");
    static inline const sVOInfo RECIPES_PROMPT_BRAIN_FREEZE = Forced("Recipes_Prompt_Drinking_Brainfreeze");
    static inline const sVOInfo RECIPES_PROMPT_NEXT_BUTTON = Forced("Recipes_Common_NextButton");

    // Podium
    static inline const sVOInfo PODIUM_FIRSTPLACE_AMVELLE = Forced("Results_FirstPlace_Amvelle");
    // The key ends in the friend's name. The same eight friends have a pair of requests further
    // down, so a new friend needs an entry in both places.
    static inline const sVOInfo PODIUM_FIRSTPLACE_MARVOSA = Forced("Results_FirstPlace_Marvosa");
    static inline const sVOInfo PODIUM_FIRSTPLACE_IDRUNE = Forced("Results_FirstPlace_Idrune");
    static inline const sVOInfo PODIUM_FIRSTPLACE_DORSIKA = Forced("Results_FirstPlace_Dorsika");
    static inline const sVOInfo PODIUM_FIRSTPLACE_ULVARO = Forced("Results_FirstPlace_Ulvaro");
    static inline const sVOInfo PODIUM_FIRSTPLACE_NETTAVI = Forced("Results_FirstPlace_Nettavi");
    static inline const sVOInfo PODIUM_FIRSTPLACE_YISSEN = Forced("Results_FirstPlace_Yissen");
    static inline const sVOInfo PODIUM_FIRSTPLACE_PELLORIA = Forced("Results_FirstPlace_Pelloria");
    // The keys speak of no ribbon and not of a third place. Clips and texts are found by the key,
    // so look for "Results_NoRibbon01".
    static inline const sVOInfo PODIUM_THIRDPLACE01 = Forced("Results_NoRibbon01");
    static inline const sVOInfo PODIUM_THIRDPLACE02 = Forced("Results_NoRibbon02");

    // Challenge lines
    static inline const sVOInfo CHALLENGE_PROMPT_USE_INGREDIENT_SCENE = Queued("Challenge_Prompt_UseIngredientScene");
    // Queued like its neighbours, so it can follow a friend's request. The request is forced and
    // must be handed over first, or it would drop this line.
    static inline const sVOInfo CHALLENGE_PROMPT_NO_REWARD = Queued("Challenge_Prompt_NoReward");
    static inline const sVOInfo CHALLENGE_PROMPT_NO_INGREDIENT = Queued("Challenge_Prompt_NoIngredient");
    static inline const sVOInfo CHALLENGE_PROMPT_NO_INGREDIENT_ALT = Queued("Challenge_Prompt_NoIngredient_ALT");

    // Booth decoration
    static inline const sVOInfo BOOTH_FINISHING = Queued("BoothCustom_Finishing");
    static inline const sVOInfo BOOTH_INSTRUCTIONS_01 = Queued("BoothCustom_Instructions01");
    static inline const sVOInfo BOOTH_NEW_DECO_01 = Queued("BoothCustom_NewDeco01");
    static inline const sVOInfo BOOTH_NEW_DECO_02 = Queued("BoothCustom_NewDeco02");
    static inline const sVOInfo BOOTH_NO_DECO = Queued("BoothCustom_Intro_NoDeco");
    // Praise for one choice cuts off the praise for the choice before, so quick choices don't fill
    // the queue.
    static inline const sVOInfo BOOTH_PRAISE_CHOICE_01 = Forced("BoothCustom_PraiseChoice01");
    static inline const sVOInfo BOOTH_PRAISE_CHOICE_02 = Forced("BoothCustom_PraiseChoice02");
    static inline const sVOInfo BOOTH_PRAISE_CHOICE_03 = Forced("BoothCustom_PraiseChoice03");
    // Easily mixed up with BOOTH_NEW_DECO_01: "BoothCustom_Intro_NewDeco01" here and
    // "BoothCustom_NewDeco01" there are two different keys.
    static inline const sVOInfo BOOTH_ORDER_COMPLETE = Queued("BoothCustom_Intro_NewDeco01");
    // Five friends have a line of their own here. Dorsika, Idrune and Ulvaro have none, which
    // leaves BOOTH_LOCKED_ITEM_GENERIC for them, whose key carries no name.
    static inline const sVOInfo BOOTH_LOCKED_ITEM_PELLORIA = Forced("BoothCustom_LockedItem_Pelloria");
    static inline const sVOInfo BOOTH_LOCKED_ITEM_YISSEN = Forced("BoothCustom_LockedItem_Yissen");
    static inline const sVOInfo BOOTH_LOCKED_ITEM_AMVELLE = Forced("BoothCustom_LockedItem_Amvelle");
    static inline const sVOInfo BOOTH_LOCKED_ITEM_MARVOSA = Forced("BoothCustom_LockedItem_Marvosa");
    static inline const sVOInfo BOOTH_LOCKED_ITEM_NETTAVI = Forced("BoothCustom_LockedItem_Nettavi");
    static inline const sVOInfo BOOTH_LOCKED_ITEM_GENERIC = Forced("BoothCustom_LockedItem");

    // Praise
    static inline const sVOInfo RECIPES_COMMON_PRAISE1 = Queued("Recipes_Common_Praise1");
    // These praises wait, unlike those for the booth, and let the line before them finish. Several
    // handed over together would all be spoken in turn, so a caller who wants one should choose
    // it, for instance with PlayRandomVO.
    static inline const sVOInfo RECIPES_COMMON_PRAISE2 = Queued("Recipes_Common_Praise2");
    static inline const sVOInfo RECIPES_COMMON_PRAISE3 = Queued("Recipes_Common_Praise3");
    static inline const sVOInfo RECIPES_COMMON_PRAISE4 = Queued("Recipes_Common_Praise4");

    // Fruit names
    static inline const sVOInfo FRUIT_APPLE = Forced("Fruit_Apple");
    // The names of items are forced: going quickly from the apple to the banana cuts off the first
    // name and says the second. The table at the end copies these constants, so a changed key or
    // flag reaches the tray items as well.
    static inline const sVOInfo FRUIT_BANANA = Forced("Fruit_Banana");
    static inline const sVOInfo FRUIT_BLACKBERRY = Forced("Fruit_Blackberry");
    static inline const sVOInfo FRUIT_BLUEBERRY = Forced("Fruit_Blueberry");
    static inline const sVOInfo FRUIT_CHERRY = Forced("Fruit_Cherry");
    static inline const sVOInfo FRUIT_GRAPE = Forced("Fruit_Grape");
    static inline const sVOInfo FRUIT_KIWI = Forced("Fruit_Kiwi");
    static inline const sVOInfo FRUIT_MANGO = Forced("Fruit_Mango");
    static inline const sVOInfo FRUIT_PEACH = Forced("Fruit_Peach");
    static inline const sVOInfo FRUIT_PEAR = Forced("Fruit_Pear");
    static inline const sVOInfo FRUIT_PERSIMMON = Forced("Fruit_Persimmon");
    static inline const sVOInfo FRUIT_PINEAPPLE = Forced("Fruit_Pineapple");
    static inline const sVOInfo FRUIT_RASPBERRY = Forced("Fruit_Raspberry");
    static inline const sVOInfo FRUIT_STRAWBERRY = Forced("Fruit_Strawberry");

    // Ingredient names
    static inline const sVOInfo INGREDIENT_ALMONDBUTTER = Forced("INGREDIENT_ALMONDBUTTER");
    // The ingredients' keys are in capitals and equal to the names of their constants, unlike
    // "Fruit_Apple" and its like. SpokenTexts looks paths up exactly, so the text tables need the
    // same capitals.
    static inline const sVOInfo INGREDIENT_BLUEBERRYGLAZE = Forced("INGREDIENT_BLUEBERRYGLAZE");
    static inline const sVOInfo INGREDIENT_CARAMELSPREAD = Forced("INGREDIENT_CARAMELSPREAD");
    static inline const sVOInfo INGREDIENT_CHOCOLATEGLAZE = Forced("INGREDIENT_CHOCOLATEGLAZE");
    static inline const sVOInfo INGREDIENT_HONEYSPREAD = Forced("INGREDIENT_HONEYSPREAD");
    static inline const sVOInfo INGREDIENT_MAPLESPREAD = Forced("INGREDIENT_MAPLESPREAD");
    static inline const sVOInfo INGREDIENT_MARSHMALLOWSPREAD = Forced("INGREDIENT_MARSHMALLOWSPREAD");
    // Its id is "ChocolateHazelnutSpread". Ids and constants don't always share their words, just
    // as "StrawberrySpread" leads to INGREDIENT_STRAWBERRYJAM, so go by the table and not by the
    // name.
    static inline const sVOInfo INGREDIENT_HAZELNUTSPREAD = Forced("INGREDIENT_HAZELNUTSPREAD");
    static inline const sVOInfo INGREDIENT_ORANGEGLAZE = Forced("INGREDIENT_ORANGEGLAZE");
    static inline const sVOInfo INGREDIENT_PEANUTBUTTER = Forced("INGREDIENT_PEANUTBUTTER");
    static inline const sVOInfo INGREDIENT_STRAWBERRYGLAZE = Forced("INGREDIENT_STRAWBERRYGLAZE");
    static inline const sVOInfo INGREDIENT_STRAWBERRYJAM = Forced("INGREDIENT_STRAWBERRYJAM");
    static inline const sVOInfo INGREDIENT_VANILLAGLAZE = Forced("INGREDIENT_VANILLAGLAZE");
    // The ids of the flavours begin with "Flavor_" and leave out the extract: "Flavor_Almond"
    // leads to INGREDIENT_ALMONDEXTRACT, while "AlmondSpread" leads to INGREDIENT_ALMONDBUTTER.
    static inline const sVOInfo INGREDIENT_ALLSPICE = Forced("INGREDIENT_ALLSPICE");
    static inline const sVOInfo INGREDIENT_ALMONDEXTRACT = Forced("INGREDIENT_ALMONDEXTRACT");
    static inline const sVOInfo INGREDIENT_CARAMELEXTRACT = Forced("INGREDIENT_CARAMELEXTRACT");
    static inline const sVOInfo INGREDIENT_CHERRYEXTRACT = Forced("INGREDIENT_CHERRYEXTRACT");
    static inline const sVOInfo INGREDIENT_CINNAMON = Forced("INGREDIENT_CINNAMON");
    static inline const sVOInfo INGREDIENT_COCOA = Forced("INGREDIENT_COCOA");
    static inline const sVOInfo INGREDIENT_GINGER = Forced("INGREDIENT_GINGER");
    static inline const sVOInfo INGREDIENT_NUTMEG = Forced("INGREDIENT_NUTMEG");
    static inline const sVOInfo INGREDIENT_ORANGEEXTRACT = Forced("INGREDIENT_ORANGEEXTRACT");
    static inline const sVOInfo INGREDIENT_PEPPERMINTEXTRACT = Forced("INGREDIENT_PEPPERMINTEXTRACT");
    static inline const sVOInfo INGREDIENT_VANILLAEXTRACT = Forced("INGREDIENT_VANILLAEXTRACT");
    static inline const sVOInfo INGREDIENT_CRANBERRYBREAD = Forced("INGREDIENT_CRANBERRYBREAD");
    static inline const sVOInfo INGREDIENT_PUMPERNICKEL = Forced("INGREDIENT_PUMPERNICKEL");
    static inline const sVOInfo INGREDIENT_RAISINBREAD = Forced("INGREDIENT_RAISINBREAD");
    static inline const sVOInfo INGREDIENT_WHITEBREAD = Forced("INGREDIENT_WHITEBREAD");
    // The ids of the cookies end in "Ball": "ChocolateChipBall" leads to this line, and
    // "PeanutButterBall" to INGREDIENT_PEANUTBUTTERCOOKIE.
    static inline const sVOInfo INGREDIENT_CHOCOCHIPCOOKIE = Forced("INGREDIENT_CHOCOCHIPCOOKIE");
    static inline const sVOInfo INGREDIENT_CHOCOMARSH = Forced("INGREDIENT_CHOCOMARSH");
    static inline const sVOInfo INGREDIENT_DOUBLECHOCOCOOKIE = Forced("INGREDIENT_DOUBLECHOCOCOOKIE");
    static inline const sVOInfo INGREDIENT_PEANUTBUTTERCOOKIE = Forced("INGREDIENT_PEANUTBUTTERCOOKIE");
    static inline const sVOInfo INGREDIENT_STRAWBERRYMARSH = Forced("INGREDIENT_STRAWBERRYMARSH");
    static inline const sVOInfo INGREDIENT_VANILLAMARSH = Forced("INGREDIENT_VANILLAMARSH");
    // The ids turn the words round: "ApricotIcing" leads to INGREDIENT_ICING_APRICOT. A new icing
    // needs a constant here and a row in the table, or its id finds no line.
    static inline const sVOInfo INGREDIENT_ICING_APRICOT = Forced("INGREDIENT_ICING_APRICOT");
    static inline const sVOInfo INGREDIENT_ICING_BLUE = Forced("INGREDIENT_ICING_BLUE");
    static inline const sVOInfo INGREDIENT_ICING_CHOCOLATE = Forced("INGREDIENT_ICING_CHOCOLATE");
    static inline const sVOInfo INGREDIENT_ICING_GRAPE = Forced("INGREDIENT_ICING_GRAPE");
    static inline const sVOInfo INGREDIENT_ICING_LAVENDER = Forced("INGREDIENT_ICING_LAVENDER");
    static inline const sVOInfo INGREDIENT_ICING_LEMON = Forced("INGREDIENT_ICING_LEMON");
    static inline const sVOInfo INGREDIENT_ICING_LIGHTPINK = Forced("INGREDIENT_ICING_LIGHTPINK");
    static inline const sVOInfo INGREDIENT_ICING_LIME = Forced("INGREDIENT_ICING_LIME");
    static inline const sVOInfo INGREDIENT_ICING_ORANGE = Forced("INGREDIENT_ICING_ORANGE");
    static inline const sVOInfo INGREDIENT_ICING_PINK = Forced("INGREDIENT_ICING_PINK");
    static inline const sVOInfo INGREDIENT_ICING_RED = Forced("INGREDIENT_ICING_RED");
    static inline const sVOInfo INGREDIENT_ICING_TURQUOISE = Forced("INGREDIENT_ICING_TURQUOISE");
    static inline const sVOInfo INGREDIENT_ICING_VANILLA = Forced("INGREDIENT_ICING_VANILLA");
    static inline const sVOInfo INGREDIENT_ICING_VIOLET = Forced("INGREDIENT_ICING_VIOLET");

    // What a friend asks for: one of two
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_AMVELLE = {Forced("Challenge_Prompt_1Ingredient_Amvelle"),
                                                                         Forced("Challenge_Prompt_Amvelle_ALT")};
    // Fit for PlayRandomVO, which needs a list that isn't empty. Both lines are forced, so
    // whichever is chosen takes over, and both keys are entered by Add, though a single call plays
    // only one.
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_DORSIKA = {Forced("Challenge_Prompt_1Ingredient_Dorsika"),
                                                                         Forced("Challenge_Prompt_Dorsika_ALT")};
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_ULVARO = {Forced("Challenge_Prompt_1Ingredient_Ulvaro"),
                                                                        Forced("Challenge_Prompt_Ulvaro_ALT")};
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_YISSEN = {Forced("Challenge_Prompt_1Ingredient_Yissen"),
                                                                        Forced("Challenge_Prompt_Yissen_ALT")};
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_MARVOSA = {Forced("Challenge_Prompt_1Ingredient_Marvosa"),
                                                                         Forced("Challenge_Prompt_Marvosa_ALT")};
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_NETTAVI = {Forced("Challenge_Prompt_1Ingredient_Nettavi"),
                                                                         Forced("Challenge_Prompt_Nettavi_ALT")};
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_IDRUNE = {Forced("Challenge_Prompt_1Ingredient_Idrune"),
                                                                        Forced("Challenge_Prompt_Idrune_ALT")};
    // The pairs are made by their own calls of Forced and not from named constants, so a single
    // request can be reached only through its list.
    static inline const std::vector<sVOInfo> CHALLENGE_PROMPT_PELLORIA = {
        Forced("Challenge_Prompt_1Ingredient_Pelloria"), Forced("Challenge_Prompt_Pelloria_ALT")};

    // The item's name, by its id in the trays
    static inline const Engine::OrderedMap<sVOInfo> SCROLL_DATA_VOICEOVERS = {
        {"ApricotIcing", INGREDIENT_ICING_APRICOT},
        {"BlueIcing", INGREDIENT_ICING_BLUE},
        {"ChocolateIcing", INGREDIENT_ICING_CHOCOLATE},
        {"GrapeIcing", INGREDIENT_ICING_GRAPE},
        {"LimeIcing", INGREDIENT_ICING_LIME},
        {"LavenderIcing", INGREDIENT_ICING_LAVENDER},
        {"LemonIcing", INGREDIENT_ICING_LEMON},
        {"LightPinkIcing", INGREDIENT_ICING_LIGHTPINK},
        {"OrangeIcing", INGREDIENT_ICING_ORANGE},
        {"PinkIcing", INGREDIENT_ICING_PINK},
        {"RedIcing", INGREDIENT_ICING_RED},
        {"TurquoiseIcing", INGREDIENT_ICING_TURQUOISE},
        {"VanillaIcing", INGREDIENT_ICING_VANILLA},
        {"VioletIcing", INGREDIENT_ICING_VIOLET},
        {"Apple", FRUIT_APPLE},
        {"Banana", FRUIT_BANANA},
        {"Blackberry", FRUIT_BLACKBERRY},
        {"Blueberry", FRUIT_BLUEBERRY},
        {"Cherry", FRUIT_CHERRY},
        {"ChocolateChipBall", INGREDIENT_CHOCOCHIPCOOKIE},
        {"ChocolateMarshmallow", INGREDIENT_CHOCOMARSH},
        {"DoubleChocolateBall", INGREDIENT_DOUBLECHOCOCOOKIE},
        {"Grape", FRUIT_GRAPE},
        {"Kiwi", FRUIT_KIWI},
        {"Mango", FRUIT_MANGO},
        {"Peach", FRUIT_PEACH},
        {"Pear", FRUIT_PEAR},
        {"PeanutButterBall", INGREDIENT_PEANUTBUTTERCOOKIE},
        {"Persimmon", FRUIT_PERSIMMON},
        {"Pineapple", FRUIT_PINEAPPLE},
        {"Raspberry", FRUIT_RASPBERRY},
        {"Strawberry", FRUIT_STRAWBERRY},
        {"StrawberryMarshmallow", INGREDIENT_STRAWBERRYMARSH},
        {"VanillaMarshmallow", INGREDIENT_VANILLAMARSH},
        {"AlmondSpread", INGREDIENT_ALMONDBUTTER},
        {"CaramelSpread", INGREDIENT_CARAMELSPREAD},
        {"ChocolateHazelnutSpread", INGREDIENT_HAZELNUTSPREAD},
        {"HoneySpread", INGREDIENT_HONEYSPREAD},
        {"MapleSpread", INGREDIENT_MAPLESPREAD},
        {"MarshmallowSpread", INGREDIENT_MARSHMALLOWSPREAD},
        {"PeanutButterSpread", INGREDIENT_PEANUTBUTTER},
        {"StrawberrySpread", INGREDIENT_STRAWBERRYJAM},
        {"BlueberryGlaze", INGREDIENT_BLUEBERRYGLAZE},
        {"ChocolateGlaze", INGREDIENT_CHOCOLATEGLAZE},
        {"OrangeGlaze", INGREDIENT_ORANGEGLAZE},
        {"StrawberryGlaze", INGREDIENT_STRAWBERRYGLAZE},
        {"VanillaGlaze", INGREDIENT_VANILLAGLAZE},
        {"CranberryBread", INGREDIENT_CRANBERRYBREAD},
        {"PumpernickelBread", INGREDIENT_PUMPERNICKEL},
        {"RaisinBread", INGREDIENT_RAISINBREAD},
        {"WhiteBread", INGREDIENT_WHITEBREAD},
        {"Flavor_Allspice", INGREDIENT_ALLSPICE},
        {"Flavor_Almond", INGREDIENT_ALMONDEXTRACT},
        {"Flavor_Caramel", INGREDIENT_CARAMELEXTRACT},
        {"Flavor_Cherry", INGREDIENT_CHERRYEXTRACT},
        {"Flavor_Cinnamon", INGREDIENT_CINNAMON},
        {"Flavor_Cocoa", INGREDIENT_COCOA},
        {"Flavor_Ginger", INGREDIENT_GINGER},
        {"Flavor_Nutmeg", INGREDIENT_NUTMEG},
        {"Flavor_Orange", INGREDIENT_ORANGEEXTRACT},
        {"Flavor_Peppermint", INGREDIENT_PEPPERMINTEXTRACT},
        {"Flavor_Vanilla", INGREDIENT_VANILLAEXTRACT}};
};
