// Walks through the game's pages as a text file says, one step per line, and takes pictures on the way:
//
//     press Tabs/Store        taps the first control whose path ends like this, once it can be pressed
//     press Tile 3            ... the third one
//     press Tile LONGHAND     ... the one that shows this text
//     await Plate/Take        lets the automated player play on until this control can be pressed
//     drag Tiles 0 300        drags a finger over it by so many units, right and up
//     show ui/dialogs/get     opens a dialog from its template
//     offer random_charm      makes one of the menu's offers
//     weaken                  makes the next hit kill the player
//     end                     lets the automated player play on until the level is won or lost
//     wait 0.5                waits, in seconds
//     picture store.png       takes a picture, written into the working directory
//     user.add_gold 500       anything else is a command of the console
//
// tools/pages draws all pages with it.
#pragma once
#include "engine/ui/UiRect.h"

class PageWalk : public Component {
    COMPONENT(PageWalk, Component)
public:
    std::function<void(std::string file)> TakePicture;

    void Follow(const std::string& text);

    void OnFrame() override;

private:
    Routine Walk(std::vector<std::string> lines);
    void RunCommand(const std::string& line);
    Routine Find(std::string path, std::string which, double patience);
    Routine Press(std::string path, std::string which);
    Routine Drag(std::string path, Vec2 way);

    Ref<UiRect> _found;
    bool _isWeak = false;
    bool _isLost = false;  // the next control was not found: the walk ends
};
