get_target_property(qmlcachegen Qt6::qmlcachegen IMPORTED_LOCATION)
configure_file(cmake/compileview.in compileview @ONLY)

# The meta-object compiler's step does not notice that a header is new; a configuration, which every new file brings,
# makes it look again.
function(look_at_new_headers target)
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/timestamp)
endfunction()

# Who links to the target finds the folder's headers by their path from here, and no others.
function(show_folder target folder)
    set(include ${CMAKE_BINARY_DIR}/include/${target})
    get_filename_component(parent ${include}/${folder} DIRECTORY)
    file(MAKE_DIRECTORY ${parent})
    file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR}/${folder} ${include}/${folder} SYMBOLIC)
    target_include_directories(${target} PUBLIC ${include})
endfunction()

# add_room(NAME [TYPES] [FOLDER folder] LINKS target...)
# One room of src/ as one library: all its sources and views, found by themselves. A room in a deeper folder, such as
# pages/quiz, is named pages_quiz, and its views are the module learningtools.pages.quiz. TYPES: it has no views, but C++
# types that views know.
function(add_room name)
    cmake_parse_arguments(ROOM "TYPES" "FOLDER" "LINKS" ${ARGN})
    if(NOT ROOM_FOLDER)
        set(ROOM_FOLDER ${name})
    endif()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${ROOM_FOLDER}/*.cpp ${ROOM_FOLDER}/*.h)
    file(GLOB_RECURSE views CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${ROOM_FOLDER}/*.qml)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")

    add_library(${name} SHARED ${sources})
    target_link_libraries(${name} PUBLIC ${ROOM_LINKS})
    look_at_new_headers(${name})
    show_folder(${name} ${ROOM_FOLDER})

    # the lists of pictures that the room shows, see downloads/PictureList.h
    file(GLOB_RECURSE pictures CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${ROOM_FOLDER}/*.pictures)
    if(pictures)
        qt_add_resources(${name} ${name}_pictures PREFIX /pictures FILES ${pictures})
    endif()

    # the modules of the rooms above, whose types this one's types build on
    set(modules QtQuick)
    foreach(room ${ROOM_LINKS})
        if(TARGET ${room})
            get_target_property(above ${room} ROOM_MODULES)
            if(above)
                list(APPEND modules ${above})
            endif()
        endif()
    endforeach()
    list(REMOVE_DUPLICATES modules)

    if(views OR ROOM_TYPES)
        # drawings that the views carry with them
        file(GLOB_RECURSE drawings CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${ROOM_FOLDER}/*.svg)
        foreach(view ${views} ${drawings})
            get_filename_component(file ${view} NAME)
            set_source_files_properties(${view} PROPERTIES QT_RESOURCE_ALIAS ${file})
        endforeach()
        string(REPLACE / . module learningtools/${ROOM_FOLDER})
        set_target_properties(${name} PROPERTIES QT_QMLCACHEGEN_EXECUTABLE ${CMAKE_BINARY_DIR}/compileview)
        qt_add_qml_module(${name} URI ${module} VERSION 1.0 NO_PLUGIN RESOURCE_PREFIX /qt/qml
            DEPENDENCIES ${modules} IMPORT_PATH ${CMAKE_BINARY_DIR}/qml
            OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml/learningtools/${ROOM_FOLDER} QML_FILES ${views} RESOURCES ${drawings})
        # it would let the room see every other one
        get_target_property(folders ${name} INCLUDE_DIRECTORIES)
        list(FILTER folders EXCLUDE REGEX "^(\\$<BUILD_INTERFACE:)?${CMAKE_CURRENT_SOURCE_DIR}>?$")
        set_target_properties(${name} PROPERTIES INCLUDE_DIRECTORIES "${folders}")
        # what registers the C++ types that views know includes their headers by bare names
        set(folders ${sources})
        list(TRANSFORM folders REPLACE "/[^/]*$" "")
        list(REMOVE_DUPLICATES folders)
        set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/${name}_qmltyperegistrations.cpp
            PROPERTIES INCLUDE_DIRECTORIES "${folders}")
        list(APPEND modules ${module})
    endif()
    set_target_properties(${name} PROPERTIES ROOM_MODULES "${modules}")
endfunction()
