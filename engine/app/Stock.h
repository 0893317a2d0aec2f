#pragma once
// All that exists at one moment: objects, whether switched on or not, sounds and textures, each by its name. Two of
// them tell what has leaked in between. A plain value.

#include <map>
#include <string>
#include <string_view>

namespace Engine {

class Stock {
public:
    // What nobody holds is released first, as at any change of screens.
    static Stock Take();

    // What has come and gone since then.
    Stock Since(const Stock& earlier) const;
    // Takes out the things whose kind and name begin so ("object Egg"), and tells how many they were. The parts of a
    // copied object go with it.
    int TakeOut(std::string_view beginning);
    // A line for each thing, like "+2 sound Pop". Empty if there is none.
    std::string Describe() const;
    // How many there are of each kind, and the memory of the whole program now.
    std::string Summarize() const;

private:
    std::map<std::string, int> m_Counts; // by kind and name
};

} // namespace Engine
